export interface TextPart {
  text: string;
  isFound: boolean;
}

/** Lower case without accents, one character for each letter, so that positions match. */
function foldLetters(letters: readonly string[]): string {
  return letters
    .map((letter) => (letter === '’' ? "'" : letter.normalize('NFD')[0].toLowerCase()[0]))
    .join('');
}

/** A quoted phrase is one word. */
function wordsOf(query: string): string[] {
  const words = [...query.matchAll(/"([^"]+)"|'([^']+)'|\S+/g)].map(
    ([word, double, single]) => double ?? single ?? word.replace(/^["']/, ''),
  );
  return words.map((word) => foldLetters([...word])).filter(Boolean);
}

/** Splits the text around the words of a query; null unless it contains all of them. */
export function findWords(text: string, query: string): TextPart[] | null {
  const letters = [...text.normalize('NFC')];
  const folded = foldLetters(letters);
  const words = wordsOf(query);
  if (!words.length || !words.every((word) => folded.includes(word))) return null;

  const isFound = letters.map(() => false);
  for (const word of words) {
    for (let at = folded.indexOf(word); at >= 0; at = folded.indexOf(word, at + 1)) {
      isFound.fill(true, at, at + word.length);
    }
  }
  const parts: TextPart[] = [];
  letters.forEach((letter, index) => {
    const last = parts.at(-1);
    if (last?.isFound === isFound[index]) last.text += letter;
    else parts.push({ text: letter, isFound: isFound[index] });
  });
  return parts;
}
