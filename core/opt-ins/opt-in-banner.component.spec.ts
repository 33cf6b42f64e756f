/*
 * Presses each control of the opt-in component in its three styles and checks the request, the
 * tracking event and the display flag that follow. `open` signs a member in, raises the flag and
 * creates the component without rendering it, so the tests call its handlers directly. Requests
 * wait in the testing controller until a test answers them, which is how the failed save is
 * staged.
 */
import { TestBed } from '@angular/core/testing';
import { AlertService } from '../screens/alerts/alert.service';
import { OtpRedirectSuccess } from '../session/login.actions';
import { startSession } from '../session/session.testing';
import { DefaultOptInBannerComponent, type OptInStyle } from './opt-in-banner.component';
import { OptInPromptsService } from './opt-in-prompts.service';

function open(kind: OptInStyle) {
  const session = startSession([]);
  const user = { id: 1, email: '' };
  session.store.dispatch(OtpRedirectSuccess({ jwt: 'token', user, state: null, data: {} }));
  const prompts = TestBed.inject(OptInPromptsService);
  prompts.displayOptInBanner$.next(true);
  const screen = TestBed.createComponent(DefaultOptInBannerComponent);
  screen.componentRef.setInput('kind', kind);
  // Empties the array in place: the actions of the sign-in go, and the tests keep reading the
  // array that later dispatches fill.
  session.actions.splice(0);
  const sent = () => session.network.match(() => true);
  return { ...session, banner: screen.componentInstance, prompts, sent };
}

describe('the opt-in banner', () => {
  // Only the plain banner closes without an event; closing the toast counts as a no, 0. The notif
  // saves through its switch and stays open.
  it.each<
    [
      press: string,
      kind: OptInStyle,
      act: (banner: DefaultOptInBannerComponent) => void,
      request: string | undefined,
      tracked: [source: string, optin: number] | undefined,
      stays: boolean,
    ]
  >([
    ['the switch', 'banner', (banner) => banner.onChange(true), undefined, undefined, true],
    [
      'yes',
      'banner',
      (banner) => banner.onButtonClicked(),
      'accept-all',
      ['OptinToolbar', 1],
      false,
    ],
    ['the cross', 'banner', (banner) => banner.onClose(), undefined, undefined, false],
    ['yes', 'toast', (banner) => banner.onButtonClicked(), 'accept-all', ['OptinToast', 1], false],
    ['no', 'toast', (banner) => banner.onClose(), undefined, ['OptinToast', 0], false],
    ['on', 'notif', (banner) => banner.onChange(true, true), 'accept-all', ['OptinNotif', 1], true],
    [
      'off',
      'notif',
      (banner) => banner.onChange(false, true),
      'decline-all',
      ['OptinNotif', 0],
      true,
    ],
  ])('%s in the %s', (_, kind, act, request, tracked, stays) => {
    const { actions, banner, prompts, sent } = open(kind);
    act(banner);
    expect(sent().map(({ request: { url } }) => url.split('/').pop())).toEqual(
      request ? [request] : [],
    );
    const events = tracked
      ? [{ payload: { kValue: tracked[0], value: { optinId: -1, optin: tracked[1] } } }]
      : [];
    expect(actions).toMatchObject(events);
    expect(actions).toHaveLength(events.length);
    expect(prompts.displayOptInBanner$.value).toBe(stays);
  });

  it('resets the switch after a failed save', () => {
    const { banner, sent } = open('notif');
    const alert = vi.spyOn(TestBed.inject(AlertService), 'show').mockReturnValue();
    banner.onChange(true, true);
    // The press has already set the switch to true; the error handler puts back the opposite,
    // false.
    sent()[0].flush(null, { status: 500, statusText: 'Failed' });
    expect(banner.isAccepted()).toBe(false);
    expect(alert).toHaveBeenCalledOnce();
  });
});
