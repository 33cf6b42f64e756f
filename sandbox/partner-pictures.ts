/*
 * Draws the pictures of partners and tags as SVG text, computed from the partner's id, name and
 * lists, so the same name gives the same picture each time. Small helpers write shapes, `things`
 * combines them into one object for each list number, and `scene` or `logo` sets such an object in
 * the colours of a look. `partnerPicture` reads the requested name and chooses between them.
 * Nothing is random or stored: variety comes from remainders of the id.
 */
import { partnerBySlug } from './partners';
import { Html, html } from './page';
import { Partner } from './world/merchants/merchant';

/**
 * GREEN, CREAM and INK are the same colours as in the style of the sandbox's pages, where they are
 * written out again.
 */
const GREEN = '#0b5d4e';
const DEEP = '#084438';
const SAGE = '#8fc1b2';
const MINT = '#dcefe8';
const CORAL = '#ff7a59';
const BRICK = '#b83a1b';
const SUN = '#ffc95c';
const CREAM = '#faf7f1';
const ROSE = '#ffe7df';
const SAND = '#fff3d6';
const INK = '#17302b';

/** A thing about 100 wide and 100 high, standing on the middle of its base. */
type Thing = (main: string, second: string) => string;

const path = (fill: string, d: string) => `<path fill="${fill}" d="${d}"/>`;
const line = (color: string, width: number, d: string) =>
  `<path fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" d="${d}"/>`;
/**
 * Placed by its centre, whereas `box` is placed by its top left corner.
 */
const disc = (fill: string, x: number, y: number, r: number) =>
  `<circle fill="${fill}" cx="${x}" cy="${y}" r="${r}"/>`;
const box = (fill: string, x: number, y: number, width: number, height: number, r = 0) =>
  `<rect fill="${fill}" x="${x}" y="${y}" width="${width}" height="${height}" rx="${r}"/>`;

/** What the partners of each list stand for. */
const things: Readonly<Record<number, Thing>> = {
  // An armchair and a lamp
  11: (main, second) =>
    line(INK, 3, 'M40 0V-74') +
    path(second, 'M26-70h28l-7-22H33z') +
    box(main, -44, -62, 60, 46, 14) +
    box(second, -34, -38, 40, 18, 6) +
    box(main, -52, -40, 16, 32, 8) +
    box(main, 8, -40, 16, 32, 8) +
    line(INK, 4, 'M-38-8V0M10-8V0'),
  // A plant in its pot
  12: (main, second) =>
    path(main, 'M-2-34C-8-64-40-66-44-90-16-88-2-66 0-44 2-70 16-94 42-98 44-72 16-58 4-34z') +
    path(
      GREEN,
      'M-2-30c-12-18-30-18-42-14 6 16 26 22 42 18zM4-30c8-18 26-20 38-16-4 16-22 24-38 20z',
    ) +
    path(second, 'M-26-32h52L18 0h-36z'),
  // A washing machine
  13: (main, second) =>
    box(CREAM, -36, -88, 72, 88, 8) +
    box(main, -36, -88, 72, 20, 8) +
    disc(second, 22, -78, 5) +
    disc(INK, 0, -34, 26) +
    disc(SAGE, 0, -34, 19) +
    path(CREAM, 'M-19-34q9-8 19 0t19 0a19 19 0 0 1-38 0z'),
  // A dress on its hanger
  21: (main, second) =>
    line(INK, 3, 'M0-88q0-10 7-9M0-88l-20 12M0-88l20 12') +
    path(main, 'M-18-78h9q9 12 18 0h9l-5 32L36-2q-36 8-72 0l23-44z') +
    path(second, 'M-13-50h26l2 9h-30z'),
  // A bottle of scent
  22: (main, second) =>
    box(main, -34, -62, 68, 62, 14) +
    box(second, -20, -44, 40, 26, 4) +
    box(INK, -9, -74, 18, 14) +
    box(second, -14, -94, 28, 20, 5) +
    disc(main, 34, -84, 4) +
    disc(main, 44, -92, 3),
  // A cabin under a fir
  31: (main, second) =>
    path(GREEN, 'M38-98 62-50H52L66-18H10L24-50H14z') +
    box(INK, 35, -18, 6, 18) +
    box(CREAM, -48, -44, 66, 44) +
    path(main, 'M-58-42-15-80 28-42l-6 7-37-33-37 33z') +
    path(second, 'M-24-28a9 9 0 0 1 18 0V0h-18z') +
    box(SUN, 0, -32, 12, 12),
  // A suitcase
  32: (main, second) =>
    line(INK, 6, 'M-16-74v-18h32v18') +
    box(main, -42, -76, 84, 70, 10) +
    box(second, -26, -76, 9, 70) +
    box(second, 17, -76, 9, 70) +
    disc(INK, -26, -4, 5) +
    disc(INK, 26, -4, 5),
  // A tent with its pennant
  41: (main, second) =>
    line(INK, 3, 'M0-70v-28') +
    path(second, 'M0-98l22 8-22 8z') +
    path(CREAM, 'M-44-46h88V0h-88z') +
    path(main, 'M-52-44 0-74l52 30zM-44-44h18V0h-18zM-9-44H9V0H-9zM26-44h18V0H26z'),
  // A stage
  42: (main, second) =>
    box(SAND, -48, -84, 96, 74) +
    path(main, 'M-48-84h40q-4 50-40 66zM48-84H8q4 50 40 66z') +
    path(second, 'M-54-94H54v14q-9 10-18 0-9 10-18 0-9 10-18 0-9 10-18 0-9 10-18 0-9 10-18 0z') +
    box(INK, -54, -12, 108, 12),
  // A mountain to climb
  43: (main, second) =>
    path(main, 'M-56 0-4-92 24-44l10-14L60 0z') +
    path(CREAM, 'M-4-92 14-61 4-66-4-56l-8-8-10 6z') +
    line(INK, 2.5, 'M-4-92v-8') +
    path(second, 'M-4-106l18 7-18 6z'),
  // A steaming pot
  51: (main, second) =>
    line(second, 4, 'M-16-66q-8-9 1-17t0-15M14-66q-8-9 1-17t0-15') +
    box(INK, -56, -44, 112, 9, 4) +
    path(main, 'M-44-38h88v20Q44 0 24 0h-48q-20 0-20-18z') +
    path(second, 'M-44-46q44-22 88 0z'),
  // A box of sweets
  52: (main, second) =>
    path(main, 'M-46-34h92L38 0h-76z') +
    disc(BRICK, -28, -40, 13) +
    disc(second, 0, -44, 15) +
    disc(INK, 28, -40, 13) +
    path(main, 'M-50-36H50v9H-50z') +
    path(second, 'M-5-36H5V0H-5z') +
    path(CREAM, 'M-8-50q8-7 16 0z'),
  // A small car
  61: (main, second) =>
    path(main, 'M-58-34q2-10 14-12l10-2 16-22q4-5 12-5h22q9 0 13 7l14 22 10 3q8 3 8 12v15H-58z') +
    path(MINT, 'M-24-48l12-16h10v16zM4-64h13l10 16H4z') +
    disc(INK, -30, -14, 14) +
    disc(INK, 34, -14, 14) +
    disc(second, -30, -14, 6) +
    disc(second, 34, -14, 6),
  // A loudspeaker
  71: (main, second) =>
    box(main, -32, -96, 64, 96, 8) +
    disc(INK, 0, -34, 23) +
    disc(second, 0, -34, 9) +
    disc(INK, 0, -76, 11) +
    disc(second, 0, -76, 4),
  // A pile of books
  72: (main, second) =>
    box(main, -46, -20, 92, 20, 4) +
    box(second, -38, -40, 80, 20, 4) +
    box(GREEN, -42, -58, 76, 18, 4) +
    path(CREAM, 'M-36-14h8v8h-8zM26-34h8v8h-8z') +
    `<g transform="rotate(-14 0 -60)">${box(BRICK, -30, -78, 62, 16, 4)}</g>`,
  // A flower on flat stones
  81: (main, second) =>
    `<ellipse fill="${INK}" cx="0" cy="-10" rx="50" ry="12"/>` +
    `<ellipse fill="${SAGE}" cx="2" cy="-30" rx="36" ry="11"/>` +
    path(main, 'M0-40q-24-26 0-56 24 30 0 56z') +
    path(second, 'M-4-40q-32-4-34-36 28 4 34 36zM4-40q32-4 34-36-28 4-34 36z'),
  // A pair of glasses
  82: (main, second) =>
    disc(MINT, -26, -38, 22) +
    disc(MINT, 26, -38, 22) +
    line(main, 7, 'M-4-42q4-6 8 0M-48-42l-10-14M48-42l10-14') +
    `<circle cx="-26" cy="-38" r="22" fill="none" stroke="${main}" stroke-width="7"/>` +
    `<circle cx="26" cy="-38" r="22" fill="none" stroke="${main}" stroke-width="7"/>` +
    line(second, 4, 'M-36-44l8-8M16-44l8-8'),
};

/**
 * The colours of one picture. Logos use `sky`, `main` and `second` alone; scenes use all five.
 */
interface Look {
  readonly sky: string;
  readonly ground: string;
  readonly sun: string;
  readonly main: string;
  readonly second: string;
}

/**
 * Looks are chosen by remainder, so adding, removing or moving one recolours existing partners.
 * The logo's step of 5 must share no factor with the number of looks: with ten of them, logos
 * would reach only two.
 */
const looks: readonly Look[] = [
  { sky: MINT, ground: SAGE, sun: SUN, main: CORAL, second: SUN },
  { sky: ROSE, ground: '#ffc0ad', sun: CORAL, main: GREEN, second: SUN },
  { sky: SAND, ground: SAGE, sun: CORAL, main: BRICK, second: SUN },
  { sky: SUN, ground: '#f2b136', sun: SAND, main: GREEN, second: CORAL },
  { sky: SAGE, ground: GREEN, sun: SAND, main: CORAL, second: SUN },
  { sky: DEEP, ground: GREEN, sun: SUN, main: CORAL, second: SAGE },
];

/**
 * Things stand on y = 0 with their height in negative y, so scaling keeps the base at (x, y) and
 * the thing grows upwards from there.
 */
const at = (thing: string, x: number, y: number, scale: number) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${thing}</g>`;

/** Three ways to show a thing; `seed` picks one, and where the rest stands. */
function scene(thing: Thing, look: Look, seed: number, width: number): string {
  const { sky, ground, sun, main, second } = look;
  const drawn = thing(main, second);
  // The companion wears the colours the other way round. Were its main colour the ground's, it
  // would vanish against the hill, so cream takes over.
  const other = thing(second === ground ? CREAM : second, main);
  // Between 0 and 119, and scattered for neighbouring seeds: 504 gives 72, 505 gives 5.
  const shift = (seed * 53) % 120;
  const middle = width / 2;
  const back = box(sky, 0, 0, width, 360);
  // A wave from edge to edge, closed along the bottom at 360. Seed 504 at width 480 starts at
  // height 284, with its first control point 24 higher; `t` mirrors that point, so the second half
  // curves the other way.
  const hill = path(
    ground,
    `M0 ${284 + (seed % 3) * 8}q${width / 4}-${24 + (seed % 4) * 10} ${middle} 0t${middle}-6V360H0z`,
  );
  // One pair of things for every 240 of width: two pairs in a picture of 480, six in a banner of
  // 1440.
  const spread = Array.from({ length: Math.ceil(width / 240) }, (_, index) => index * 240);
  // Functions, so that just the chosen scene is put together. Within each, later shapes cover
  // earlier ones, which is why the sky comes first.
  return [
    () => back + disc(sun, middle, 168, 128) + hill + at(drawn, middle, 308, 2.3),
    () =>
      back +
      disc(sun, 70 + shift, 80, 38) +
      hill +
      spread.map((x) => at(other, x + 70, 292, 1) + at(drawn, x + 180, 326, 1.6)).join(''),
    () =>
      back +
      disc(ground, middle + 40 - shift / 2, 190, 168) +
      disc(sun, width - 80, 70, 30) +
      at(drawn, middle - 30, 304, 2.1) +
      at(other, middle + 120, 318, 1.1),
  ][seed % 3]();
}

/** Lines of a name, broken between words. */
function lines(name: string): string[] {
  // Collects the newest line at the front, then turns the order round. Words join while the line
  // stays within 11 characters: 'Au coin du feu' becomes 'Au coin du' and 'feu'. A longer word
  // keeps a line of its own, and lines after the fourth are dropped.
  return name
    .split(' ')
    .reduce<string[]>(
      ([last, ...others], word) =>
        last !== undefined && `${last} ${word}`.length <= 11
          ? [`${last} ${word}`, ...others]
          : [word, ...(last === undefined ? [] : [last]), ...others],
      [],
    )
    .reverse()
    .slice(0, 4);
}

function logo({ id, name, lists }: Partner): Html {
  // Neighbouring ids step back through the six looks: 501 takes index 3, 502 index 2.
  const look = looks[(id * 5) % looks.length];
  const isDark = look.sky === DEEP;
  const color = isDark ? CREAM : DEEP;
  const words = lines(name);
  // Set by the longest line: up to 8 characters give the full 74, and 11 give about 56.
  const size = Math.min(74, 620 / Math.max(...words.map(({ length }) => length), 7));
  // Names of three or four lines need the room, so they go without an emblem whatever the id.
  const hasEmblem = id % 3 !== 0 && words.length < 3;
  const height = size * 1.05;
  // The baseline of the first line. The lines are centred on 290 below an emblem, or on 200
  // without one, and a third of the size leads from a line's middle to its baseline. Two lines at
  // size 62 below an emblem land at 278 and 343.
  const top = (hasEmblem ? 290 : 200) - ((words.length - 1) * height) / 2 + size / 3;
  // Drawn shapes are wrapped in `Html` to stay markup, while the words of the name are escaped by
  // the inner template.
  return html`${new Html(box(look.sky, 0, 0, 400, 400))}
    ${hasEmblem ? new Html(at(things[lists[0]](look.main, look.second), 200, 200, 1.35)) : undefined}
    <g
      fill="${color}"
      font-family="Figtree, Avenir Next, Segoe UI, Helvetica, Arial, sans-serif"
      font-size="${size}"
      font-weight="800"
      letter-spacing="-1.5"
      text-anchor="middle"
    >
      ${words.map(
        (word, index) => html`<text x="200" y="${Math.round(top + index * height)}">${word}</text>`,
      )}
    </g>`;
}

const svg = (width: number, height: number, content: Html) =>
  html`<svg
    xmlns="http://www.w3.org/2000/svg"
    viewBox="0 0 ${width} ${height}"
    width="${width}"
    height="${height}"
  >
    ${content}
  </svg>`.text;

/** The picture of a partner: `<slug>-logo`, `<slug>-banner`, or `<slug>-1` and so on. */
export function partnerPicture(name: string): string | undefined {
  // The slug may hold hyphens itself, since the last one divides: 'a-b-2' is picture 2 of 'a-b'.
  // The number has a single digit.
  const [, slug, part] = /^(.+)-(logo|banner|\d)$/.exec(name) ?? [];
  const partner = partnerBySlug(slug);
  if (!partner) {
    return undefined;
  }
  if (part === 'logo') {
    return svg(400, 400, logo(partner));
  }
  const { id, lists } = partner;
  // Each next picture moves the seed by one, which changes the scene and the look, and the thing
  // too if the partner has several lists. Id 504 with part 2 gives 506: third look, third scene.
  const seed = id + (part === 'banner' ? 0 : Number(part));
  // Every list number of a partner needs an entry in `things`, or the call in `scene` fails.
  const thing = things[lists[seed % lists.length]];
  const width = part === 'banner' ? 1440 : 480;
  // For a banner the remainder by 3 is always 1, which picks the row of things that fills the
  // width. The id still varies the sun and the hill: 504 gives 13, and so a shift of 89.
  const kind = part === 'banner' ? 1 + 3 * (id % 5) : seed;
  return svg(width, 360, new Html(scene(thing, looks[seed % looks.length], kind, width)));
}

/**
 * Drawn straight onto a square of 48 with the origin at the top left, unlike `things`, which stand
 * on their base.
 */
const tagSigns: Readonly<Record<string, string>> = {
  // Three bands, a leaf, two heads, a wheel, an arrow that comes back
  'tag-1': box(INK, 9, 12, 10, 24) + box(SUN, 19, 12, 10, 24) + box(BRICK, 29, 12, 10, 24),
  'tag-2':
    path(GREEN, 'M12 36C8 18 20 10 38 10c0 18-8 28-22 24l-4 6z') + line(CREAM, 2, 'M14 36l14-16'),
  'tag-3':
    disc(CORAL, 18, 17, 6) +
    disc(GREEN, 32, 21, 4.5) +
    path(CORAL, 'M8 38a10 12 0 0 1 20 0z') +
    path(GREEN, 'M25 38a7 10 0 0 1 15 0z'),
  'tag-4':
    disc(GREEN, 21, 11, 4) +
    line(GREEN, 4, 'M21 18v10h9l4 9') +
    line(CORAL, 3.5, 'M16 25a8 8 0 1 0 12 10'),
  'tag-5': line(BRICK, 4, 'M34 17a13 13 0 1 0 3 9') + path(BRICK, 'M28 18h12V7z'),
};

export function tagPicture(name: string): string | undefined {
  // A plain lookup would also find inherited names such as 'constructor'.
  const sign = Object.hasOwn(tagSigns, name) ? tagSigns[name] : undefined;
  return sign && svg(48, 48, new Html(disc(MINT, 24, 24, 24) + sign));
}
