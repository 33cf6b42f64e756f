import { readFileSync } from 'node:fs';
import { Programme } from './programmes';
import { Slice, State } from './state';

type Language = Programme['language'];

/** Texts level by level: `{ ZELBO: { cart: { title: 'Mon panier' } } }`. */
interface Texts {
  readonly [name: string]: string | Texts;
}

const POINTS = 'ZELBO.reward-point.history.use';

/** Texts that editors changed on the site, by whole key. */
export const editedTexts = new Slice(() => ({
  // The programme links to its charity project, which the site's own text cannot know.
  fr: new Map([
    [
      POINTS,
      'Ils paient les réductions de la boutique et débloquent des offres. Vous pouvez aussi <a href="/fr/donation/cour-verte">les transformer en arbres pour une cour d’école</a>.',
    ],
  ]),
  nl: new Map([
    [
      POINTS,
      'Ze betalen de kortingen in de winkel en geven aanbiedingen vrij. U kunt ze ook <a href="/nl/donation/cour-verte">omzetten in bomen voor een speelplaats</a>.',
    ],
  ]),
}));

/** Texts by whole key. The file is read each time, so that a changed text needs no restart. */
function readTexts(language: Language): Record<string, string> {
  const file = new URL(`./texts/${language}.json`, import.meta.url);
  return JSON.parse(readFileSync(file, 'utf8')) as Record<string, string>;
}

/** The catalogue as the assets server sends it. */
export function catalogue(language: Language, state: State): Texts {
  const texts = [...Object.entries(readTexts(language)), ...editedTexts.of(state)[language]];
  return texts.reduce<Texts>((all, [key, text]) => put(all, key.split('.'), text), {});
}

function put(texts: Texts, [name, ...rest]: string[], text: string): Texts {
  const held = texts[name];
  return {
    ...texts,
    [name]: rest.length ? put(typeof held === 'object' ? held : {}, rest, text) : text,
  };
}

/** The text of "ZELBO." plus the key; without one, the key itself, as on the site. */
export function textOf(key: string, language: Language): string {
  return readTexts(language)[`ZELBO.${key}`] ?? key;
}
