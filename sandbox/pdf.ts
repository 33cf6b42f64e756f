/*
 * Writes a one-page PDF by hand as a string and serves stored PDFs by name. The page text comes
 * first, then the numbered objects around it, then the table of their positions, so each part must
 * be final before the next is measured.
 */
import { Call, Reply } from './route';

/** Makes a PDF of one page: a title and lines of text. */
export function pdf(title: string, lines: readonly string[]): Buffer {
  const text = (line: string) => `(${line.replaceAll(/[\\()]/g, '\\$&')}) Tj`;
  const page = [
    'BT /F1 20 Tf 60 770 Td',
    text(title),
    '/F1 11 Tf 0 -14 Td',
    ...lines.map((line) => `0 -18 Td ${text(line)}`),
    'ET',
  ].join('\n');
  // An object's number is its place in this list plus one, and references such as `4 0 R` are
  // written out by hand, so reordering the list breaks them.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${page.length} >>\nstream\n${page}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
  ];
  let file = '%PDF-1.4\n';
  // The position is read before the object is appended. The first is 9, the length of the header,
  // which gives `0000000009 00000 n `. The space before the line break brings each entry to the 20
  // bytes that the format requires.
  const places = objects.map((object, index) => {
    const place = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const start = file.length;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`;
  // The offsets above count one byte per character.
  return Buffer.from(file.replaceAll('’', "'").replaceAll('€', '\x80'), 'latin1');
}

/** Serves the documents by file name (`:file`). */
export const documentFrom =
  (documents: Readonly<Record<string, Buffer>>) =>
  ({ params }: Call): Reply => {
    const document = documents[params['file']];
    return document
      ? { headers: { 'content-type': 'application/pdf' }, rawBody: document }
      : { status: 404 };
  };
