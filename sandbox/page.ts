/*
 * Builds the sandbox's HTML as strings and wraps it in replies. The `html` tag escapes plain
 * values and lets `Html` values through, so fragments can be nested without being escaped twice.
 * `sandboxPage` puts navigation and a heading around its content and hands it to `barePage`, which
 * adds the document, the styles and the headers.
 */
import { Reply } from './route';

/** Markup whose values are escaped. */
export class Html {
  /**
   * Escapes nothing: text given to the constructor reaches the page as it is. Text from outside
   * belongs in an `html` template instead.
   */
  constructor(readonly text: string) {}
}

type Value = string | number | undefined | Html | readonly Html[];

/**
 * The single quote is not in the table, so an attribute that holds a value needs double quotes.
 */
const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };

/**
 * For 'a<b' in a paragraph, the text becomes 'a&lt;b', while an `Html` piece is copied unchanged.
 * An undefined value leaves nothing behind, which lets callers write optional parts, and an
 * array's pieces are joined without a separator.
 */
export function html(parts: TemplateStringsArray, ...values: readonly Value[]): Html {
  const text = values.map((value = '') => {
    const pieces = Array.isArray(value) ? (value as readonly Html[]) : [value as string | Html];
    return pieces
      .map((piece) =>
        piece instanceof Html
          ? piece.text
          : String(piece).replaceAll(/[&<>"]/g, (character) => escapes[character]),
      )
      .join('');
  });
  // `String.raw` serves to interleave the fixed parts with the values. It is given the cooked
  // parts, so an escape such as \n in a template still means a line break.
  return new Html(String.raw({ raw: parts }, ...text));
}

const style = new Html(`
  :root { color: #17302b; background: #faf7f1; font: 1rem/1.55 system-ui, sans-serif; }
  body { margin: 0 auto; max-width: 62rem; padding: 1.5rem clamp(1rem, 4vw, 2.5rem) 4rem; }
  a { color: #0b5d4e; }
  nav { display: flex; flex-wrap: wrap; gap: .25rem 1.25rem; margin-bottom: 2rem; }
  nav strong { margin-right: auto; }
  h1 { font-size: 1.75rem; line-height: 1.2; margin: 0 0 .5rem; }
  h2 { font-size: 1.15rem; margin: 0; }
  .card { background: #fff; border: 1px solid #dfe5e0; border-radius: .875rem; margin: 1rem 0; padding: 1.25rem 1.5rem; }
  .soft { color: #4d625d; }
  .narrow { margin: 8vh auto; max-width: 24rem; }
  .scroll { overflow-x: auto; }
  table { border-collapse: collapse; width: 100%; }
  th, td { border-bottom: 1px solid #dfe5e0; padding: .55rem .75rem .55rem 0; text-align: left; vertical-align: top; }
  label { display: block; font-weight: 600; margin: 1rem 0 .25rem; }
  input, button, .button { border: 1px solid #81938d; border-radius: .5rem; box-sizing: border-box; font: inherit; padding: .6rem .9rem; }
  input { width: 100%; }
  button, .button { background: #0b5d4e; border-color: #0b5d4e; color: #fff; cursor: pointer; display: inline-block; font-weight: 600; text-decoration: none; }
  .plain { background: #fff; color: #0b5d4e; }
  pre { margin: 0; white-space: pre-wrap; word-break: break-word; }
`);

/** A page without the sandbox's navigation, such as one of another company. */
export function barePage(title: string, content: Html): Reply {
  const page = html`<!doctype html>
    <html lang="en">
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${title}</title>
      <style>
        ${style}
      </style>
      ${content}
    </html> `;
  // The inline style element needs 'unsafe-inline'. Scripts have no such exception, so a page must
  // load them from a file of the same origin, and pages of that origin alone may frame it.
  return {
    headers: {
      'content-type': 'text/html; charset=utf-8',
      'content-security-policy':
        "default-src 'self'; style-src 'unsafe-inline'; frame-ancestors 'self'",
    },
    rawBody: page.text,
  };
}

/** A page of the sandbox, for developers. */
export function sandboxPage(title: string, content: Html): Reply {
  return barePage(
    title,
    html`<nav>
        <strong><a href="/sandbox/">Sandbox</a></strong>
        <a href="/sandbox/links">Sign-in links</a>
        <a href="/sandbox/mails">Mails</a>
        <a href="/sandbox/tracker/events">Usage events</a>
        <a href="/">The site</a>
      </nav>
      <h1>${title}</h1>
      ${content}`,
  );
}
