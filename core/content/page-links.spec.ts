/*
 * Runs links through the three functions and compares the complete markup, so a change to the text
 * around a link would fail as well.
 */
import { linksInBrowser, linksInNewTab, linksInShell } from './page-links';

/**
 * Wraps each set of attributes in the same paragraph and link, so input and expectation differ in
 * the attributes alone.
 */
const text = (...links: string[]) => links.map((link) => `<p><a ${link}>…</a></p>`).join('');

describe('links of a programme text', () => {
  it('stay inside the phone app', () => {
    // The third address merely begins like the site: its origin differs, so it keeps its host and
    // changes its target. '/fr/contact' can't be parsed without a base, and a mail address has no
    // matching origin, so both stay as written.
    const written = text(
      'href="https://club.example/fr/faq" target="_blank"',
      'href="https://club.example/" target="_blank"',
      'href="https://club.example.evil.test/fr" target="_blank"',
      'href="/fr/contact"',
      'href="mailto:club@odalie.example"',
    );
    expect(linksInShell(written, 'https://club.example')).toBe(
      text(
        'href="/fr/faq" target="_self"',
        'href="/" target="_self"',
        'href="https://club.example.evil.test/fr" target="_self"',
        'href="/fr/contact"',
        'href="mailto:club@odalie.example"',
      ),
    );
  });

  it('keep their target in a browser, and new tabs get no opener', () => {
    const inside = 'href="https://club.example/fr/faq"';
    const outside = 'href="https://partner.example" target="_blank"';
    expect(linksInBrowser(text(inside, outside))).toBe(text(inside, `${outside} rel="noopener"`));
  });

  it('all open in a new tab on request', () => {
    const address = 'href="https://partner.example"';
    const written = text(
      address,
      `${address} target="_blank"`,
      `${address} target="_top"`,
      'id="a"',
    );
    const opened = `${address} target="_blank" rel="noopener"`;
    // The word "href" in plain text and the anchor without an address stay unchanged, while '_top'
    // gives way to '_blank'.
    expect(linksInNewTab(`Say href. ${written}`)).toBe(
      `Say href. ${text(opened, opened, opened, 'id="a"')}`,
    );
  });
});
