/*
 * Runs StartDialogsService on a fake clock, with a stub for TemplateService that records dialogs
 * in an array instead of showing them. The tests dispatch session actions, feed the subjects and
 * settings the service listens to, advance the clock and then compare the keys of the dialogs
 * still open. Closing a dialog, by the test or by the service, takes it off that list, so an empty
 * list means that nothing opened or that it has closed again.
 */
import type { MatDialogConfig } from '@angular/material/dialog';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { InitializeCookiesSuccess } from '../../consent/cookies.actions';
import { TemplateService } from '../../screens/template.service';
import { OptInPromptsService } from '../../opt-ins/opt-in-prompts.service';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../../samples/program.samples';
import { CardRenewService } from '../../session/card-renewal/card-renew.service';
import { OtpRedirectSuccess } from '../../session/login.actions';
import { LogoutSuccess } from '../../session/logout.actions';
import { startSession } from '../../session/session.testing';
import { GetUserSuccess } from '../../session/user.actions';
import type { AuthenticatedUser } from '../../session/user.model';
import { SettingsService } from '../../programme/settings.service';
import { StartDialogsService } from './start-dialogs.service';

describe('StartDialogsService', () => {
  /** Open dialogs by key */
  let open: { key: string; config: MatDialogConfig; close: (result?: unknown) => void }[];
  let session: ReturnType<typeof startSession>;

  const keys = () => open.map(({ key }) => key);
  // The async variant also lets promises settle, such as the storage access of the event dialog.
  const wait = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds);
  // Member 1 without an optIn value, unless the test overrides it: someone who has not answered
  // yet.
  const signIn = (user: Partial<AuthenticatedUser> = {}) =>
    session.store.dispatch(
      OtpRedirectSuccess({ jwt: 'token', user: { id: 1, ...user }, state: null, data: {} }),
    );
  const signOut = () => session.store.dispatch(LogoutSuccess());

  beforeEach(() => {
    // Set before the service starts, so that its delays run on this clock. The event tests choose
    // their periods around this moment.
    vi.useFakeTimers({ now: new Date('2026-03-10T12:00') });
    open = [];
    const openModal = (key: string, config: MatDialogConfig) => {
      const closed = new Subject<unknown>();
      const dialog = {
        key,
        config,
        // Leaves the list before it notifies, so whoever listens to afterClosed finds the dialog
        // gone. A call without a result stands for a dismissal.
        close: (result?: unknown) => {
          open = open.filter((other) => other !== dialog);
          closed.next(result);
          closed.complete();
        },
        afterClosed: () => closed,
      };
      open.push(dialog);
      return dialog;
    };
    // The stub has to be registered before the first injection, after which TestBed accepts no
    // more providers.
    TestBed.configureTestingModule({
      providers: [{ provide: TemplateService, useValue: { openModal } }],
    });
    session = startSession([]);
    TestBed.inject(StartDialogsService).start();
  });

  afterEach(() => vi.useRealTimers());

  describe('for the newsletter', () => {
    beforeEach(() => TestBed.inject(OptInPromptsService).displayOptInModal$.next(true));

    it('opens once, 30 seconds after the record of a member without an answer', async () => {
      signIn();
      await wait(20_000);
      // A new record of the same member does not restart the delay, as exhaustMap ignores it while
      // the timer runs: 20,000 + 9,999 is one millisecond short of 30,000.
      session.store.dispatch(GetUserSuccess({ id: 1, firstname: 'Lotte' }));
      await wait(9_999);
      expect(keys()).toEqual([]);
      await wait(1);
      expect(keys()).toEqual(['optInModal']);

      // The stream has completed with its first dialog, so the next member gets none until the
      // page is loaded again.
      open[0].close({ accepted: false });
      signOut();
      signIn({ id: 2 });
      await wait(60_000);
      expect(keys()).toEqual([]);
    });

    // A refusal is an answer too: 0 must not be taken for a missing value.
    it.each([0, 1])('does not open for a member who has answered %i', async (optIn) => {
      signIn({ optIn });
      await wait(60_000);
      expect(keys()).toEqual([]);
    });

    it('does not open if the member answers meanwhile, but opens for the next member', async () => {
      signIn();
      await wait(20_000);
      // The answer arrives 10 seconds before the timer ends. The check after the delay then yields
      // false, which is filtered out before take(1), so the one dialog of this page load is still
      // available to member 2.
      session.store.dispatch(GetUserSuccess({ id: 1, optIn: 1 }));
      await wait(60_000);
      expect(keys()).toEqual([]);

      signOut();
      signIn({ id: 2 });
      await wait(30_000);
      expect(keys()).toEqual(['optInModal']);
    });

    it('restarts its delay after a sign-out, and closes at sign-out', async () => {
      signIn();
      await wait(20_000);
      // Switches to an empty stream and discards the 20 seconds already waited. The count starts
      // again at the second sign-in.
      signOut();
      await wait(5_000);
      signIn({ id: 2 });
      await wait(29_999);
      expect(keys()).toEqual([]);
      await wait(1);
      expect(keys()).toEqual(['optInModal']);
      signOut();
      expect(keys()).toEqual([]);
    });

    it('waits for the answer about cookies', async () => {
      const decide = (wereCookiesAuthorizationsSet: boolean) =>
        session.store.dispatch(
          InitializeCookiesSuccess({ cookiesAuthorizations: [], wereCookiesAuthorizationsSet }),
        );
      decide(false);
      signIn();
      await wait(60_000);
      expect(keys()).toEqual([]);
      decide(true);
      // The delay has long passed, so the decision alone opens the dialog, in the same turn and
      // without another wait.
      expect(keys()).toEqual(['optInModal']);
    });

    it('does not open if the module is disabled', async () => {
      TestBed.inject(OptInPromptsService).displayOptInModal$.next(false);
      signIn();
      await wait(60_000);
      expect(keys()).toEqual([]);
    });
  });

  describe('for the card', () => {
    // The step selects the branch: must-renew opens at once, the other one used here goes through
    // the delay and the cookie decision.
    const notice = (step: string) =>
      TestBed.inject(CardRenewService).displayCardRenewModal$.next({
        step,
        renewtoken: 'renewal',
        alert: 'Votre carte…',
      });

    it('opens at each refused sign-in with an expired card', () => {
      notice('must-renew');
      // Arrives while the first dialog is open and is dropped, hence the single entry below.
      notice('must-renew');
      expect(open).toMatchObject([
        {
          key: 'cardRenewModal',
          config: { data: { renewtoken: 'renewal', alert: 'Votre carte…' } },
        },
      ]);
      // Dismissed without a result: no login follows, but the reference is cleared, so the next
      // notice can open the dialog again.
      open[0].close();
      expect(session.heard()).not.toContain('[User] After Renew Login');
      notice('must-renew');
      open[0].close({ success: true, user: { id: 1 }, jwt: 'token' });
      expect(session.heard()).toContain('[User] After Renew Login');
    });

    it('warns once of a card that is about to expire, after 3 seconds', async () => {
      signIn();
      notice('alerting-must-renew');
      await wait(2_999);
      expect(keys()).toEqual([]);
      await wait(1);
      // The warning passes on the alert alone, without the renewal token.
      expect(open[0].config.data).toEqual({ alert: 'Votre carte…' });
      open[0].close();
      // The first warning has set a flag that lasts for the page load, so this one is ignored even
      // though no dialog is open.
      notice('alerting-must-renew');
      await wait(5_000);
      expect(keys()).toEqual([]);
    });

    it('waits for the answer to the cookie dialog', async () => {
      const decide = (wereCookiesAuthorizationsSet: boolean) =>
        session.store.dispatch(
          InitializeCookiesSuccess({ cookiesAuthorizations: [], wereCookiesAuthorizationsSet }),
        );
      signIn();
      decide(false);
      notice('alerting-must-renew');
      // Well beyond the 3 seconds, so what holds the dialog back is the missing decision.
      await wait(10_000);
      expect(keys()).toEqual([]);
      decide(true);
      await wait(0);
      expect(keys()).toEqual(['cardRenewModal']);
    });

    it('drops the warning at sign-out, and warns the next member', async () => {
      // Comes before the sign-in on purpose. Signing out is detected from pairs of states: the
      // change from false to true does not cancel the warning, the later one from true to false
      // does, 1 second into the delay.
      notice('alerting-must-renew');
      signIn();
      await wait(1_000);
      signOut();
      await wait(5_000);
      expect(keys()).toEqual([]);

      // The cancelled warning did not open, so it has not used up the single announcement.
      notice('alerting-must-renew');
      signIn({ id: 2 });
      await wait(3_000);
      expect(keys()).toEqual(['cardRenewModal']);
    });
  });

  describe('for an event', () => {
    const plan = (from: string, to: string, is_enabled = true) =>
      TestBed.inject(SettingsService).setSetting({
        ...PROGRAM_SETTING_MOCK,
        definition: {
          ...PROGRAM_DEFINITION_MOCK,
          modules: {
            event_modal: {
              is_enabled,
              value: { from, to, url_banner: '/fair.svg', url_button: '/fr/fair' },
            },
          },
        },
      });

    it('opens at most once a week per device', async () => {
      plan('2026-03-01', '2026-03-31');
      // Lets the stored mark be read first. The sign-in is then the last condition missing, and
      // the dialog opens without a further wait.
      await wait(100);
      expect(keys()).toEqual([]);
      signIn();
      expect(open).toMatchObject([
        {
          key: 'eventModal',
          config: {
            data: { url_banner: '/fair.svg', url_button: '/fr/fair' },
            panelClass: 'event_modal',
          },
        },
      ]);
      // The mark is written asynchronously, after the dialog has opened.
      await wait(100);
      expect(session.storage.items.get('eventModal')).toBe(true);

      open[0].close();
      signOut();
      signIn({ id: 2 });
      await wait(100);
      expect(keys()).toEqual([]);
    });

    // Each row fails on one condition. The wait below moves the clock by 100 milliseconds, exactly
    // to the start in the second row: the very instant of the start does not count yet. In the
    // third, an end given as today's bare date is already past at noon.
    it.each([
      ['is switched off', '2026-03-01', '2026-03-31', false],
      ['begins this instant', '2026-03-10T12:00:00.100', '2026-03-31', true],
      ['is over', '2026-03-01', '2026-03-10', true],
      ['has no end', '2026-03-01', '', true],
    ])('ignores an event that %s', async (_, from, to, isEnabled) => {
      await wait(100);
      plan(from, to, isEnabled);
      signIn();
      expect(keys()).toEqual([]);
      expect(session.storage.items.has('eventModal')).toBe(false);
    });
  });
});
