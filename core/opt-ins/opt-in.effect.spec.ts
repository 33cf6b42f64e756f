/*
 * Checks when the effects raise and lower the prompt flags. Each test starts a session with
 * `OptInEffect` registered, dispatches the action of a loaded or departing member, and reads the
 * flags from `OptInPromptsService`.
 */
import { TestBed } from '@angular/core/testing';
import { SettingsService } from '../programme/settings.service';
import { PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { startSession } from '../session/session.testing';
import { LogoutSuccess } from '../session/logout.actions';
import { GetUserSuccess } from '../session/user.actions';
import { OptInEffect } from './opt-in.effect';
import { OptInPromptsService } from './opt-in-prompts.service';

describe('the opt-in banner', () => {
  // The effect emits `!optIn`, so 0 and null both show the banner and 1 hides it. For "notif" it
  // emits nothing, and the flag keeps its initial false.
  it.each([
    ['banner', 0, true],
    ['banner', 1, false],
    [undefined, null, true],
    ['notif', 0, false],
  ])('shows in the style %s after the answer %s: %s', (style, optIn, shown) => {
    const { store } = startSession([OptInEffect]);
    // Without a style there are no modules at all, which the effect treats like any style other
    // than "notif".
    const modules = style && { opt_in_banner: { is_enabled: true, value: { style } } };
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: { ...PROGRAM_SETTING_MOCK.definition, modules: modules || undefined },
    });
    store.dispatch(GetUserSuccess({ id: 7, optIn }));
    expect(TestBed.inject(OptInPromptsService).displayOptInBanner$.value).toBe(shown);
  });

  it('closes all prompts at sign-out', () => {
    const { store } = startSession([OptInEffect]);
    const { displayOptInBanner$, displayOptInModal$ } = TestBed.inject(OptInPromptsService);
    store.dispatch(GetUserSuccess({ id: 7, optIn: null }));
    displayOptInModal$.next(true);
    store.dispatch(LogoutSuccess());
    expect([displayOptInBanner$.value, displayOptInModal$.value]).toEqual([false, false]);
  });
});
