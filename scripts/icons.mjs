// `npm run icons`: extracts the icons in use from the icon library.
import { readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const LIBRARY = 'node_modules/@fortawesome/fontawesome-free/svgs/solid';
export const SPRITE = 'core/screens/icons.svg';

export function sprite() {
  const source = readFileSync('core/screens/icons.ts', 'utf8');
  // Takes the text from the first `[` to the first `]`, so neither may appear earlier in
  // `icons.ts`, nor a `]` within the list.
  const list = source.slice(source.indexOf('['), source.indexOf(']'));
  const symbols = [...list.matchAll(/'([a-z0-9-]+)'/g)].map(([, name]) => {
    const icon = readFileSync(`${LIBRARY}/${name}.svg`, 'utf8');
    const [, viewBox] = /viewBox="([^"]+)"/.exec(icon);
    // Keeps the drawing without its outer `svg` element, which the `symbol` replaces.
    const paths = icon.slice(icon.indexOf('<path'), icon.lastIndexOf('</svg>'));
    return `<symbol id="${name}" viewBox="${viewBox}">${paths}</symbol>`;
  });
  return `<svg xmlns="http://www.w3.org/2000/svg">\n<!-- Font Awesome Free, CC BY 4.0, https://fontawesome.com/license/free -->\n${symbols.join('\n')}\n</svg>\n`;
}

// Writes only when run as a script; importing `sprite` leaves the file alone.
if (process.argv[1] === fileURLToPath(import.meta.url)) {
  writeFileSync(SPRITE, sprite());
}
