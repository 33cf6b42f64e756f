/*
 * Dispatches real click events on small pieces of markup and compares the page that `pageOfClick`
 * reads from each.
 */
import { pageOfClick } from './text-link';

it.each([
  ['<a href="/fr/faq#cards"><b>x</b></a>', '/fr/faq#cards'],
  ['<a href="/nl">x</a>', '/nl'],
  [`<a href="${location.origin}/nl/faq?a=1">x</a>`, '/nl/faq?a=1'],
  ['<a href="#cards">x</a>', null],
  ['<a href="/fr/guide.pdf">x</a>', null],
  ['<a href="/medias/guide">x</a>', null],
  ['<a href="https://elsewhere.test/fr/faq">x</a>', null],
  ['<a href="/fr/faq" target="_blank">x</a>', null],
  ['<a href="/fr/faq" target="_self">x</a>', '/fr/faq'],
  ['<p>x</p>', null],
])('a click on %s opens %s', (markup, page) => {
  // The listener sits on the container, as the click must bubble up from the link or from the
  // `<b>` inside it.
  const text = document.createElement('div');
  text.innerHTML = markup;
  // Stays undefined if the listener never runs, which fails the null rows too.
  let opened: string | null | undefined;
  text.addEventListener('click', (event) => (opened = pageOfClick(event)));
  (text.querySelector('b') ?? text.firstElementChild)?.dispatchEvent(
    new MouseEvent('click', { bubbles: true }),
  );
  expect(opened).toBe(page);
});
