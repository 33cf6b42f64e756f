/*
 * Checks the markup of the offer pipe: the class rounded to tens, the gift label, and undefined
 * for a missing value. Before each case a session is started and the settings get a definition
 * with the prefix "Up to", because the pipe takes its prefix from there and shows the gift without
 * a definition.
 */
import { TestBed } from '@angular/core/testing';
import { SettingsService } from '../../programme/settings.service';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../../samples/program.samples';
import { startSession } from '../../session/session.testing';
import { OfferPipe } from './offer.pipe';

describe('OfferPipe', () => {
  // The pipe injects the settings while it is constructed, so it has to be created in an injection
  // context.
  const write = (value: number | string | null | undefined) =>
    TestBed.runInInjectionContext(() => new OfferPipe()).transform(value);
  const gift = '<span class="offer gift">Remise</span>';

  beforeEach(() => {
    startSession([]);
    const { webSettings } = PROGRAM_DEFINITION_MOCK;
    const cms = { app: { offers: { offer_prefix: 'Up to' } } };
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: { ...PROGRAM_DEFINITION_MOCK, webSettings: { ...webSettings, cms } },
    });
  });

  // 14.9 and 15 lie on either side of a step. "7.5" shows that texts are accepted and that the
  // value itself is printed unrounded.
  it.each([
    [4, 0],
    [5, 10],
    [14.9, 10],
    [15, 20],
    ['7.5', 10],
    [95, 100],
  ])('gives %s percent the class %s', (value, tens) => {
    expect(write(value)).toBe(
      `<span class="offer offer-${tens}"><span class="until">Up to</span>  <strong class="offer-value">-${value}%</strong></span>`,
    );
  });

  it.each([[0], [-5], [null], ['much']])('shows a gift for %s', (value) => {
    expect(write(value)).toBe(gift);
  });

  it('returns undefined without a value', () => {
    expect(write(undefined)).toBeUndefined();
  });
});
