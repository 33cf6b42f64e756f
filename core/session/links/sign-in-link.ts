import type { ActivatedRouteSnapshot, RouterStateSnapshot } from '@angular/router';
import type { Action } from '@ngrx/store';
import {
  AutoLogin,
  NewsletterLogin,
  OAuthLogin,
  OtpRedirect,
  SimpleLogin,
  TeaserLogin,
} from '../login.actions';

/** The matched routes, from the root to the page */
function* levelsOf(root: ActivatedRouteSnapshot) {
  for (let level: ActivatedRouteSnapshot | null = root; level; level = level.firstChild) {
    yield level;
  }
}

/**
 * Whether the URL contains a sign-in. For all other URLs, the session check must not wait for the
 * navigation: guards may wait for the session.
 */
export function isSignInLink({ root }: RouterStateSnapshot): boolean {
  return [...levelsOf(root)].some(
    ({
      params: { otpToken, token, user, teaserToken, simpleLoginToken, newsletterToken },
      routeConfig,
    }) =>
      routeConfig?.path === 'oauth/callback' ||
      otpToken ||
      (token && user) ||
      teaserToken ||
      simpleLoginToken ||
      newsletterToken,
  );
}

/** The action for the sign-in in the URL. The outermost route with one is used. */
export function signInOfLink(root: ActivatedRouteSnapshot, path: string): Action | null {
  const { queryParams, queryParamMap: query } = root;
  let newsletterToken: string | undefined;
  for (const { params } of levelsOf(root)) {
    const { partnerSlug } = params;
    const state = partnerSlug ? 'partner' : (query.get('session_state') ?? query.get('state'));
    const data: Record<string, string> = { ...queryParams };
    if (partnerSlug) data['partner_slug'] = partnerSlug;
    data['lang'] ||= path.split('/')[1];

    if (data['code'] && state) return OAuthLogin({ code: data['code'], state });
    if (params['otpToken']) return OtpRedirect({ jwt: params['otpToken'], state, data });
    if (params['token'] && params['user']) {
      if (data['s']) data['sourceCampaign'] = data['s'];
      return AutoLogin({ jwt: params['token'], state, data });
    }
    if (params['teaserToken'] && params['teaserTarget']) {
      return TeaserLogin({ token: params['teaserToken'], target: params['teaserTarget'] });
    }
    if (params['simpleLoginToken']) {
      return SimpleLogin({
        simpleLoginToken: params['simpleLoginToken'],
        state: query.get('state'),
        data: { ...queryParams },
      });
    }
    if (newsletterToken) return NewsletterLogin({ newsletterToken, state, data });
    // The child route may contain the newsletter's partner.
    newsletterToken = params['newsletterToken'];
  }
  return null;
}
