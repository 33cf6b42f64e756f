/**
 * Letters as lines between points, each written as column and row. The baseline is row 2; small letters end
 * at row 6, large ones at row 8.
 */
const strokes: Readonly<Record<string, string>> = {
  '-': '0424',
  A: '022842 1434',
  B: '02083847463505 3544433202',
  C: '4738180703123243',
  D: '02082846442202',
  E: '48080242 0535',
  F: '480802 0535',
  G: '47381807031232434525',
  H: '0802 4842 0545',
  K: '0802 4804 1542',
  L: '080242',
  M: '0208346862',
  N: '02084248',
  O: '180703123243473818',
  R: '02083847463505 2542',
  S: '473818070615354443321203',
  T: '0848 2822',
  V: '082248',
  W: '0812375268',
  a: '4642 4536160503123243',
  b: '0802 0516364543321203',
  c: '4536160503123243',
  d: '4842 4536160503123243',
  e: '044445361605031242',
  f: '38281712 0636',
  g: '46413010 4536160503123243',
  h: '0802 0516364542',
  i: '0602 0808',
  j: '1818 161100',
  k: '0802 3603 1432',
  l: '0802',
  m: '0602 0516263532 3546566562',
  n: '0602 0516364542',
  o: '051636454332120305',
  p: '0600 0516364543321203',
  r: '0602 051626',
  s: '45361605143443321203',
  t: '18132232 0636',
  u: '0603123243 4642',
  v: '062246',
  w: '0612365266',
  x: '0642 4602',
  y: '0622 4610',
  z: '06460242',
  â: '4642 4536160503123243 172837',
  è: '044445361605031242 1827',
};

type Place = readonly [x: number, y: number];

/** The strokes of a word at a position and size. */
export function write(word: string, [left, bottom]: Place, size: number): Place[][] {
  // Size of one grid unit. At size 15 it is 1.8, so a large letter, six rows above the baseline,
  // is 10.8 high.
  const step = size * 0.12;
  // Shared by all letters: the rightmost column reached so far, which places the next letter.
  let column = 0;
  return [...word].flatMap((letter) => {
    const start = column;
    // Each group is one line, each pair of digits one point. For L, "080242" goes from (0,8) down
    // to (0,2) and right to (4,2). A character without strokes yields an empty line and only moves
    // the column.
    const lines = (strokes[letter] ?? '').split(' ').map((line) =>
      (line.match(/../g) ?? []).map(([right, up]): Place => {
        column = Math.max(column, start + Number(right));
        // Rows count upwards but the picture's y grows downwards, hence the minus.
        return [left + (start + Number(right)) * step, bottom - (Number(up) - 2) * step];
      }),
    );
    // The gap between letters. After an L at column 0, which ends at 4, the next one starts at 6.
    column += 2;
    return lines;
  });
}
