/*
 * Checks what the effects of several areas do together once a member has arrived. Each row starts
 * a session with these effects, dispatches `MemberArrived` for one way in, and compares the
 * follow-up actions and the opt-in prompt with the expected ones.
 */
import { TestBed } from '@angular/core/testing';
import { CartEffect } from '../cart/cart.effect';
import { CookiesEffect } from '../consent/cookies.effect';
import { TrackingEffect } from '../consent/tracking.effect';
import { OptInEffect } from '../opt-ins/opt-in.effect';
import { OptInPromptsService } from '../opt-ins/opt-in-prompts.service';
import { SettingsService } from '../programme/settings.service';
import { PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { GetUserEffect } from '../session/get-user.effect';
import { startSession } from '../session/session.testing';
import { UpdateLastLoginEffect } from '../session/update-last-login.effect';
import { MemberArrived, type WayIn } from '../session/user.actions';
import { SurveyEffect } from '../surveys/survey.effect';

const READ = ['[User] Get User', '[Shop] Get Cart', '[Survey] Get Current'];
const CONSENT = '[Cookies] Initialize Cookies';
const VISIT = '[User] Update last login';

describe('actions after a sign-in', () => {
  // In these rows, consents are initialized exactly where a `userId` is given. The last column is
  // independent of that: `autologin` has no id and still opens the prompt.
  it.each<[way: WayIn, userId: number | undefined, actions: string[], asksForConsents: boolean]>([
    ['stored-session', undefined, READ, false],
    ['password', 7, [...READ, CONSENT], true],
    ['renewed-card', 7, [...READ, CONSENT, VISIT], false],
    ['autologin', undefined, [...READ, VISIT], true],
    ['one-time-link', 7, [...READ, CONSENT], true],
    ['newsletter', undefined, [...READ, VISIT], false],
    ['mailed-link', undefined, [...READ, VISIT], false],
    ['single-sign-on', 7, [...READ, CONSENT, VISIT], false],
    ['teaser', undefined, ['[User] Get User'], false],
    // Consents and the survey follow the questions to new members.
    ['registration', undefined, ['[User] Get User', '[Shop] Get Cart'], false],
  ])('by %s', (way, userId, actions, asksForConsents) => {
    const { heard, store } = startSession([
      ...[CartEffect, CookiesEffect, GetUserEffect, OptInEffect],
      ...[SurveyEffect, TrackingEffect, UpdateLastLoginEffect],
    ]);
    // The module is enabled for every row, so a prompt that stays closed is due to the way in and
    // not to the settings.
    const modules = { opt_in_modal: { is_enabled: true, value: null } };
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: { ...PROGRAM_SETTING_MOCK.definition, modules },
    });
    store.dispatch(MemberArrived({ way, userId }));
    // Drops the other action types heard, such as the arrival itself.
    const followed = heard().filter((type) => [...READ, CONSENT, VISIT].includes(type));
    // Sorted because the order between effects does not matter, though an action sent twice would
    // still fail. `actions` is copied first: `sort` works in place, and some rows hold the shared
    // `READ` array itself.
    expect(followed.sort()).toEqual([...actions].sort());
    expect(TestBed.inject(OptInPromptsService).displayOptInModal$.value).toBe(asksForConsents);
  });
});
