/*
 * Checks the promises that other tests build on: samples resist changes, substitutes answer at
 * once, the captcha token stays the same, and the point of contact samples can be found by host.
 */
import { FormControl } from '@angular/forms';
import { TestBed } from '@angular/core/testing';
import { CaptchaAttempts } from '../forms/captcha/captcha-attempts.service';
import { ReCaptchaService } from '../forms/captcha/re-captcha.service';
import { SettingsService } from '../programme/settings.service';
import { PROGRAM_VALIDATORS_MOCK } from './member.samples';
import { POINT_OF_CONTACT_SETTINGS_MOCK } from './point-of-contact.samples';
import { RE_CAPTCHA_SUBSTITUTES } from './re-captcha.substitutes';
import { ProductServiceMock } from './substitute-services';
import { VENSA_CART_CONTENT_MOCK } from './vensa.samples';

describe('samples', () => {
  it('cannot be changed by a test', () => {
    const { cart } = VENSA_CART_CONTENT_MOCK;
    // The assignment must neither throw nor take effect. Without a cart the expectation below
    // fails as well, since undefined is not 0.
    if (cart) cart.total_quantity = 3;
    expect(cart?.total_quantity).toBe(0);
  });

  it('accept any value and answer synchronously', () => {
    const values = [null, '', 'anything'].map((value) => new FormControl(value));
    for (const validate of Object.values(PROGRAM_VALIDATORS_MOCK)) {
      // map also passes the index and the array, which these validators ignore.
      expect(values.map(validate)).toEqual([null, null, null]);
    }
    const titles: string[] = [];
    const products = new ProductServiceMock();
    // The prefix shows where a title came from. Only getProduct() answers, so no "published:"
    // entry may appear.
    products.product$.subscribe(({ title }) => titles.push(`published: ${title}`));
    products.getProduct().subscribe(({ title }) => titles.push(title));
    expect(titles).toEqual(['Sample product']);
  });

  it('give forms the same captcha token every time', () => {
    TestBed.configureTestingModule({ providers: RE_CAPTCHA_SUBSTITUTES });
    const token = () => {
      const tokens: (string | null)[] = [];
      TestBed.inject(CaptchaAttempts)
        .attempt()
        .subscribe((given) => tokens.push(given));
      TestBed.inject(ReCaptchaService).reCaptchaToken$.subscribe((held) => tokens.push(held));
      return tokens;
    };
    // The first entry comes from attempt(), the second from the held token; both must be equal.
    const [first] = token();
    expect(first).toBeTruthy();
    // As after a refused token
    TestBed.inject(ReCaptchaService).reCaptchaToken$.next(null);
    TestBed.inject(ReCaptchaService).resetRecaptcha();
    // Clearing and resetting must leave both sources unchanged.
    expect(token()).toEqual([first, first]);
  });

  // Localhost is every sample's dev host, so the first is found; as a production host it matches
  // none, which gives undefined.
  it.each([
    ['testing', 'testing.second.test', 'second'],
    ['dev', 'localhost', 'first'],
    ['production', 'localhost', undefined],
  ] as const)('finds the point of contact of a host: %s, %s', (env, host, name) => {
    // The method is called detached from its service, so it must work without "this".
    const find = TestBed.inject(SettingsService).getSettingFromPointOfContactSettings;
    expect(find(POINT_OF_CONTACT_SETTINGS_MOCK, env, host)?.name).toBe(name);
  });
});
