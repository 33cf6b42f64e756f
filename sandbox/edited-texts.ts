import { Slice } from './state';
import { Texts } from './texts';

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

export function withEdits(texts: Texts, edits: ReadonlyMap<string, string>): Texts {
  return [...edits].reduce((edited, [key, value]) => replace(edited, key.split('.'), value), texts);
}

function replace(texts: Texts, [name, ...rest]: string[], value: string): Texts {
  const held = texts[name];
  return {
    ...texts,
    [name]: rest.length ? replace(typeof held === 'object' ? held : {}, rest, value) : value,
  };
}
