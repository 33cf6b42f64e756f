/** A merchant that grants members an advantage. Names are invented. */
export interface Partner {
  readonly id: number;
  readonly slug: string;
  readonly name: string;
  readonly city: string;
  readonly zipcode: string;
  /** The partners lists that hold it. */
  readonly lists: readonly number[];
}

const partner = (
  id: number,
  name: string,
  zipcode: string,
  city: string,
  ...lists: number[]
): Partner => ({
  id,
  slug: name
    .normalize('NFD')
    .toLowerCase()
    .replaceAll(/[\u0300-\u036f]/g, '')
    .replaceAll(/[^a-z0-9]+/g, '-'),
  name,
  city,
  zipcode,
  lists,
});

export const partners: readonly Partner[] = [
  partner(501, 'Maison Verlinde', '9000', 'Gent', 11),
  partner(502, 'Planche & Clou', '4000', 'Liège', 11),
  partner(503, 'Atelier Lumen', '1060', 'Bruxelles', 11, 13),
  partner(504, 'Groene Vinger', '2800', 'Mechelen', 12),
  partner(505, 'Pépinière du Bocq', '5530', 'Yvoir', 12),
  partner(506, 'Elektro Hendrickx', '3500', 'Hasselt', 13),
  partner(511, 'Garde-robe Josée', '7000', 'Mons', 21),
  partner(512, 'Noordwind', '8400', 'Oostende', 21),
  partner(513, 'Soulier Bleu', '5000', 'Namur', 21),
  partner(514, 'Huid & Haar', '2000', 'Antwerpen', 22),
  partner(515, 'Parfumerie Céleste', '1000', 'Bruxelles', 22),
  partner(521, 'Villa Vennen', '3600', 'Genk', 31),
  partner(522, 'Les Gîtes de l’Ourthe', '6980', 'La Roche-en-Ardenne', 31),
  partner(523, 'Duinhotel Marie', '8670', 'Koksijde', 31),
  partner(524, 'Valise & Co', '1050', 'Bruxelles', 32),
  partner(531, 'Parc des Cimes', '6830', 'Bouillon', 41),
  partner(532, 'Museum aan de Vaart', '2060', 'Antwerpen', 41),
  partner(533, 'Ciné Palace Meuse', '4500', 'Huy', 42),
  partner(534, 'De Kleine Scène', '8500', 'Kortrijk', 42),
  partner(535, 'Klimzaal Top', '3000', 'Leuven', 43),
  partner(541, 'Brasserie du Canal', '7100', 'La Louvière', 51),
  partner(542, 'Tafel Negen', '9300', 'Aalst', 51),
  partner(543, 'Chocolaterie Mirabel', '1300', 'Wavre', 52),
  partner(544, 'De Kaasplank', '8000', 'Brugge', 52),
  partner(551, 'Cyclo Sambre', '6000', 'Charleroi', 61, 43),
  partner(552, 'Garage Goossens', '1800', 'Vilvoorde', 61),
];
