/*
 * Checks how prices are written in French and Dutch, from cents or euros, with and without an old
 * price.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { PriceComponent } from './price.component';

describe('PriceComponent', () => {
  // The language is set before the component is created, so its first rendering already uses it.
  async function written(language: string, inputs: Record<string, unknown>) {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const translations = TestBed.inject(TranslateService);
    translations.setTranslation(language, { ZELBO: { price: { old: 'was' } } });
    translations.use(language);
    const fixture = TestBed.createComponent(PriceComponent, {
      bindings: Object.entries(inputs).map(([name, value]) => inputBinding(name, () => value)),
    });
    await fixture.whenStable();
    const text = (fixture.nativeElement as HTMLElement).textContent;
    // `\s` also matches the no-break spaces of number formats, so the expected texts can use plain
    // spaces.
    return text.replaceAll(/\s+/g, ' ').trim();
  }

  // 1.005 gives `1,00` because the stored binary number lies just below it. An old price equal to
  // the price is left out: 2450 cents are 24.5 euros. Zero is a price, but null and `free` give no
  // text.
  it.each([
    ['fr', { cents: 2450 }, '24,50 €'],
    ['nl', { cents: 2450 }, '€ 24,50'],
    ['fr', { euros: '1249.9' }, '1 249,90 €'],
    ['fr', { euros: 1.005 }, '1,00 €'],
    ['fr', { cents: 0 }, '0,00 €'],
    ['nl', { euros: 24.5, oldEuros: 30 }, '€ 24,50 was € 30,00'],
    ['nl', { cents: 2450, oldEuros: 24.5 }, '€ 24,50'],
    ['fr', { euros: null }, ''],
    ['fr', { euros: 'free' }, ''],
  ])('writes in %s, given %o: "%s"', async (language, inputs, expected) => {
    expect(await written(language, inputs)).toBe(expected);
  });
});
