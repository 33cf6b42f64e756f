/*
 * Presents nine associations in French and Dutch, with a title, an introduction and one
 * description for each. The two trees share their paths, and a description has the same number in
 * both, so that number ties a translation to its original. The texts are HTML rather than plain
 * text: they contain `<strong>` and entities, which would be visible to readers if the markup were
 * escaped.
 */
import { Texts } from '../texts';

/**
 * The numbers are names, not positions: 03 and 05 do not occur, and closing the gaps would attach
 * descriptions to other numbers. The subtitle spells out how many there are, "Neuf", so adding or
 * removing a description also means changing that word. Each description opens with a statement in
 * bold and goes on in normal type. `6&nbsp;000` keeps the figure on one line, and `&amp;` is the
 * HTML form of a plain ampersand.
 */
export const fr: Texts = {
  'charity-corner': {
    title: 'Le coin solidaire',
    subtitle:
      'Neuf associations belges font avancer ce qui nous tient à cœur. Odalie les soutient, et vous pouvez les rejoindre.',
    cta: 'Découvrir',
    wrapperDescription: {
      description01:
        '<strong>Le climat s’apprend en plein air.</strong> Planeta aide les écoles à remplacer le béton des cours par des arbres, des potagers et des mares. Cette année, 140 écoles s’y mettent.',
      description02:
        '<strong>Un ordinateur de bureau a une deuxième vie.</strong> Toekomst remet en état les machines des entreprises et les offre à des élèves qui n’en ont pas à la maison. Nous leur avons donné les nôtres.',
      description04:
        '<strong>Le sport n’est pas réservé aux plus rapides.</strong> Olympia Ensemble entraîne chaque semaine 6&nbsp;000 sportifs qui vivent avec un handicap mental, et les réunit une fois par an pour de grands jeux.',
      description06:
        '<strong>Un Belge sur trois aura un jour un cancer.</strong> La Fondation Cancer finance la recherche, répond aux questions des malades et accompagne leurs proches, gratuitement.',
      description07:
        '<strong>Toujours prêts à prendre la mer.</strong> Les 45 volontaires des Zeeredders surveillent la côte et sortent par tous les temps. Nous payons l’entretien de leurs deux canots.',
      description08:
        '<strong>Une brûlure se soigne longtemps après l’hôpital.</strong> Oscar suit des enfants et des adultes pendant des années : les soins de la peau, le retour à l’école ou au travail, et l’écoute.',
      description09:
        '<strong>Un premier emploi commence souvent par une rencontre.</strong> one·101·one présente à des jeunes un parrain ou une marraine qui connaît leur métier rêvé. Des collègues d’Odalie en font partie.',
      description10:
        '<strong>Un dimanche de mars, dix stations, des milliers de mains.</strong> La Clean Beach Cup débarrasse la plage de ses déchets avant la saison. Venez avec vos enfants : les gants sont prêts.',
      description11:
        '<strong>Dix minutes debout par heure, et tout va mieux.</strong> Stand up &amp; move apprend aux classes et aux bureaux à bouger sans quitter leur travail.',
    },
  },
};

/**
 * Figures have to agree with the French by hand: 140 schools, 6&nbsp;000 athletes, 45 volunteers
 * and two boats appear in both trees. The comparison in `texts.spec.ts` looks at keys and at
 * values in double braces, so it would not notice a figure that was updated in one language only.
 * The count in the subtitle is a word here too, "Negen".
 */
export const nl: Texts = {
  'charity-corner': {
    title: 'Het goede doel',
    subtitle:
      'Negen Belgische verenigingen zetten zich in voor wat ons na aan het hart ligt. Odalie steunt ze, en u kunt meedoen.',
    cta: 'Ontdekken',
    wrapperDescription: {
      description01:
        '<strong>Klimaat leer je in openlucht.</strong> Planeta helpt scholen om beton op de speelplaats te vervangen door bomen, moestuinen en poelen. Dit jaar doen 140 scholen mee.',
      description02:
        '<strong>Een bureaucomputer verdient een tweede leven.</strong> Toekomst maakt toestellen van bedrijven weer als nieuw en schenkt ze aan leerlingen die er thuis geen hebben. De onze zijn er ook bij.',
      description04:
        '<strong>Sport is er niet alleen voor de snelsten.</strong> Olympia Ensemble traint elke week 6&nbsp;000 sporters met een verstandelijke beperking en brengt ze één keer per jaar samen voor grote spelen.',
      description06:
        '<strong>Eén Belg op drie krijgt ooit kanker.</strong> Stichting Kanker betaalt onderzoek, beantwoordt de vragen van zieken en staat hun naasten bij, gratis.',
      description07:
        '<strong>Altijd klaar om uit te varen.</strong> De 45 vrijwilligers van de Zeeredders waken over de kust en gaan het water op bij elk weer. Wij betalen het onderhoud van hun twee boten.',
      description08:
        '<strong>Een brandwonde vraagt nog lang na het ziekenhuis zorg.</strong> Oscar begeleidt kinderen en volwassenen jarenlang: met huidverzorging, de terugkeer naar school of werk, en een luisterend oor.',
      description09:
        '<strong>Een eerste job begint vaak met een ontmoeting.</strong> one·101·one brengt jongeren samen met een peter of meter die hun droomjob kent. Ook collega’s van Odalie doen mee.',
      description10:
        '<strong>Eén zondag in maart, tien badplaatsen, duizenden handen.</strong> De Clean Beach Cup maakt het strand schoon voor het seizoen begint. Kom met uw kinderen: de handschoenen liggen klaar.',
      description11:
        '<strong>Tien minuten per uur rechtstaan, en alles gaat beter.</strong> Stand up &amp; move leert klassen en kantoren bewegen zonder hun werk te onderbreken.',
    },
  },
};
