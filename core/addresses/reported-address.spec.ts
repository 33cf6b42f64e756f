/*
 * Pins which parts of an address give way to a parameter name and which stay. One table pairs
 * addresses with their masked form, the other lists lookalikes that must come back unchanged.
 */
import { reportedAddress } from './reported-address';

describe('reportedAddress', () => {
  // Plain, percent-encoded and free-text forms go through separate patterns. In the `r` row with
  // `token%3Da%252Fb%26page`, the value runs on through the doubly encoded slash and stops at
  // `%26`, so `page` survives.
  it.each([
    ['/fr/autologin/eyJh.eyJz.-_x/12?state=partner', '/fr/autologin/:token/12?state=partner'],
    ['https://site.test/nl/otp_redirect/abc', 'https://site.test/nl/otp_redirect/:otpToken'],
    ['/nl/simple-login/a%2Fb#top', '/nl/simple-login/:simpleLoginToken#top'],
    ['/fr/newsletter_redirect/abc/shop', '/fr/newsletter_redirect/:newsletterToken/shop'],
    ['/fr/forgot-password/abc', '/fr/forgot-password/:token'],
    ['/fr/smooth-register/abc', '/fr/smooth-register/:token'],
    ['/fr/simple-register/abc', '/fr/simple-register/:simpleRegisterToken'],
    ['/nl/confirm-register/abc', '/nl/confirm-register/:token'],
    ['/fr/partner-preview/abc', '/fr/partner-preview/:token'],
    [
      '/fr/oauth/callback?code=a%2Bb&session_state=c',
      '/fr/oauth/callback?code=:code&session_state=:session_state',
    ],
    [
      '/fr?r=%2Ffr%2Fforgot-password%2Fabc%3Fx&s=1',
      '/fr?r=%2Ffr%2Fforgot-password%2F:token%3Fx&s=1',
    ],
    [
      '/fr/login?r=%2Ffr%2Fx%3Ftoken%3Da%252Fb%26page%3D2%26jwt%3Dc&s=1',
      '/fr/login?r=%2Ffr%2Fx%3Ftoken%3D:token%26page%3D2%26jwt%3D:jwt&s=1',
    ],
    ['/fr/unsubscribe?email=lotte%40example.com', '/fr/unsubscribe?email=:email'],
    ['/fr/login#access_token=abc&state=x', '/fr/login#access_token=:access_token&state=x'],
    ['No answer from /fr/autologin/abc/12 (503)', 'No answer from /fr/autologin/:token/12 (503)'],
  ])('hides the token of %s', (address, reported) =>
    expect(reportedAddress(address)).toBe(reported),
  );

  // A plain page below "autologin" counts only as a whole segment. `code` is masked as a parameter
  // name before "=", not as a path segment.
  it.each([
    '/fr/autologin/confirmation',
    '/fr/autologin/quiz-question?state=x',
    '/fr?r=%2Ffr%2Fautologin%2Fconfirmation',
    '/fr/partner-detail/code?page=2',
    '/fr/forgotten-password',
  ])('leaves %s as it is', (address) => expect(reportedAddress(address)).toBe(address));
});
