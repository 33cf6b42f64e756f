/*
 * Pins the text helpers, the number formats and the pipes with tables of input and expected
 * output. Pipes without dependencies are created directly. The two that inject `DomSanitizer` need
 * the injection context of TestBed, and their results are read back through that same sanitizer.
 */
import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';
import { SecurityContext } from '@angular/core';
import { formatEuros, formatPercent } from './async-currency.pipe';
import { camelToSnake, slugify, snakeToCamel, titleSlug } from './text';
import { FormatNumberPipe, RemoveFirstPTagPipe, StripHtmlPipe } from './text.pipes';
import { SanitizeHtmlPipe, SanitizeResourceUrlPipe } from './trusted.pipes';

describe('texts', () => {
  // Each row brings its own function. In the `titleSlug` row "ê", " & " and "é" each become one
  // space, giving "bien- tre sant ", and then each space becomes a hyphen.
  it.each([
    [camelToSnake, 'route_partnerDetail', 'route_partner_detail'],
    [camelToSnake, 'route_makeAWish', 'route_make_awish'],
    [camelToSnake, 'a-b c', 'a_b_c'],
    [snakeToCamel, 'a__b', 'a_B'],
    [snakeToCamel, 'x_1', 'x_1'],
    [slugify, '  Crème  Brûlée ', 'creme-brulee'],
    [slugify, "L'été 2024 !", 'lete-2024-'],
    [titleSlug, ' Bien-être & santé', 'bien--tre-sant-'],
    [(text: string) => new StripHtmlPipe().transform(text), 'a<i\nx="1">b</i> < c', 'ab < c'],
    [
      (text: string) => new RemoveFirstPTagPipe().transform(text),
      '<p class="x">a</p><p>b</p><p>c</p>',
      '<p class="x">a</p>b<p>c</p>',
    ],
  ])('%o of %j is %j', (change, text, expected) => {
    expect(change(text)).toBe(expected);
  });

  // "1234.56" stays whole because a gap needs groups of three digits up to the end, and only two
  // follow the point.
  it.each([
    [123, '123'],
    [1234567, '1 234 567'],
    ['1234.56', '1234.56'],
  ])('groups the digits of %s as %s', (value, expected) => {
    expect(new FormatNumberPipe().transform(value)).toBe(expected);
  });

  it.each([
    [1234.5, 'fr', undefined, '1 234,50 €'],
    [1234.5, 'nl', undefined, '€ 1.234,50'],
    [10, 'fr', '1.0-2', '10 €'],
    [10.5, 'fr', '1.0-2', '10,5 €'],
    [Number.NaN, 'fr', undefined, ''],
  ])('writes %d euros in %s with %s as %s', (value, lang, digits, expected) => {
    // Intl writes no-break spaces between groups and beside the euro sign; `\s` matches them too.
    expect(formatEuros(value, lang, digits).replace(/\s/g, ' ')).toBe(expected);
  });

  it.each([
    [7.5, '7,5 %'],
    [33.333, '33,33 %'],
    [20, '20 %'],
  ])('writes %d per cent as %s', (value, expected) => {
    expect(formatPercent(value, 'fr').replace(/\s/g, ' ')).toBe(expected);
  });
});

describe('texts that are declared trusted', () => {
  // `sanitize` unwraps a value marked for the same context, so this returns what a template would
  // bind.
  const html = (value: unknown, context: SecurityContext) =>
    TestBed.inject(DomSanitizer).sanitize(context, value as string);

  it('lose what could run', () => {
    const pipe = TestBed.runInInjectionContext(() => new SanitizeHtmlPipe());
    const clean = html(
      pipe.transform('<b onclick="x()">ok</b><script>x()</script>'),
      SecurityContext.HTML,
    );
    expect(clean).toBe('<b>ok</b>');
  });

  // The whole host must match: the third address merely begins with a listed name. The second and
  // fourth fail on the protocol.
  it.each([
    ['https://player.vimeo.com/video/1', 'https://player.vimeo.com/video/1'],
    ['http://player.vimeo.com/video/1', 'about:blank'],
    ['https://player.vimeo.com.evil.example/1', 'about:blank'],
    ['javascript:alert(1)', 'about:blank'],
  ])('a frame of %s shows %s', (address, expected) => {
    const pipe = TestBed.runInInjectionContext(() => new SanitizeResourceUrlPipe());
    expect(html(pipe.transform(address), SecurityContext.RESOURCE_URL)).toBe(expected);
  });
});
