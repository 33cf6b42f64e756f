import { Slice } from './state';
import { Texts } from './texts';

/** Texts that editors have changed on the site, by their whole keys. */
export const editedTexts = new Slice(() => ({
  fr: new Map<string, string>(),
  nl: new Map<string, string>(),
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
