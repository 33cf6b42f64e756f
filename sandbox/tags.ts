/*
 * Turns a fixed list of bilingual tags into the records that one programme receives. The list
 * keeps both languages side by side, and the programme's language picks one of them on each call.
 */
import { Programme } from './programmes';
import { Words } from './world/offers';

interface Tag {
  /**
   * Also names the logo file: id 3 gives `tag-3.svg`.
   */
  readonly id: number;
  readonly title: Words;
  readonly description?: Words;
}

const tags: readonly Tag[] = [
  {
    id: 1,
    title: { fr: 'Fait en Belgique', nl: 'Belgisch gemaakt' },
    description: {
      fr: '<p>Dessiné, cuit ou cousu à moins de cent kilomètres de chez vous.</p>',
      nl: '<p>Ontworpen, gebakken of genaaid op minder dan honderd kilometer van bij u.</p>',
    },
  },
  {
    id: 2,
    title: { fr: 'Durable', nl: 'Duurzaam' },
    description: {
      fr: '<p>Ce partenaire <strong>répare, reprend ou replante</strong>. Nous le vérifions chaque année.</p>',
      nl: '<p>Deze partner <strong>herstelt, neemt terug of plant aan</strong>. Wij controleren het elk jaar.</p>',
    },
  },
  { id: 3, title: { fr: 'En famille', nl: 'Met het gezin' } },
  { id: 4, title: { fr: 'Accessible à tous', nl: 'Voor iedereen toegankelijk' } },
  { id: 5, title: { fr: 'Seconde main', nl: 'Tweedehands' } },
];

/**
 * Titles are plain text and get their paragraph here, while descriptions bring their own markup. A
 * tag without a description yields an empty string, so the field is never undefined.
 */
export const tagRecords = ({ language }: Programme) =>
  tags.map(({ id, title, description }) => ({
    id,
    title: `<p>${title[language]}</p>`,
    logo_url: `/sandbox/assets/medias/tags/tag-${id}.svg`,
    description: description?.[language] ?? '',
  }));
