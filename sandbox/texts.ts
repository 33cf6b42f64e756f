import { readdirSync } from 'node:fs';
import { fileURLToPath, pathToFileURL } from 'node:url';

/** Texts by key, level by level: `{ cart: { cta: { back: 'Retour' } } }` is "ZELBO.cart.cta.back". */
export interface Texts {
  readonly [name: string]: string | Texts;
}

/** The exports of a file in the folder `texts`. */
export interface AreaTexts {
  readonly fr: Texts;
  readonly nl: Texts;
}

/** Each file of the folder `texts` holds the texts of one area. */
export async function loadTexts(): Promise<Map<string, AreaTexts>> {
  const folder = fileURLToPath(new URL('./texts/', import.meta.url));
  const names = readdirSync(folder).filter((name) => name.endsWith('.ts'));
  return new Map(
    await Promise.all(
      names.map(async (name): Promise<[string, AreaTexts]> => {
        const { fr, nl } = (await import(pathToFileURL(folder + name).href)) as Partial<AreaTexts>;
        if (!fr || !nl) {
          throw new Error(`sandbox/texts/${name} must export "fr" and "nl".`);
        }
        return [name, { fr, nl }];
      }),
    ),
  );
}

/** The catalogue of one language: all areas merged below "ZELBO". */
export function catalogue(areas: Map<string, AreaTexts>, language: 'fr' | 'nl'): Texts {
  const parts = [...areas].map(([name, area]) =>
    name === 'unprefixed.ts' ? area[language] : { ZELBO: area[language] },
  );
  return merge(parts);
}

function merge(parts: readonly Texts[]): Texts {
  const merged: Record<string, string | Texts> = {};
  for (const [name, value] of parts.flatMap((part) => Object.entries(part))) {
    const held = merged[name];
    merged[name] =
      typeof held === 'object' && typeof value === 'object' ? merge([held, value]) : value;
  }
  return merged;
}

let catalogues: Promise<Record<'fr' | 'nl', Texts>> | undefined;

export function readCatalogues(): Promise<Record<'fr' | 'nl', Texts>> {
  catalogues ??= loadTexts().then((areas) => ({
    fr: catalogue(areas, 'fr'),
    nl: catalogue(areas, 'nl'),
  }));
  return catalogues;
}

/** The text of "ZELBO." plus the key; without one, the key itself, as on the site. */
export async function textOf(key: string, language: 'fr' | 'nl'): Promise<string> {
  let text: string | Texts | undefined = (await readCatalogues())[language];
  for (const name of ['ZELBO', ...key.split('.')]) {
    text = typeof text === 'object' ? text[name] : undefined;
  }
  return typeof text === 'string' ? text : key;
}
