import type { ActivatedRouteSnapshot, GuardsCheckStart } from '@angular/router';
import type { Action } from '@ngrx/store';
import {
  AutoLogin,
  NewsletterLogin,
  OAuthLogin,
  OtpRedirect,
  SimpleLogin,
  TeaserLogin,
} from '../login.actions';

/** The matched routes from the root down, as far as a link can reach. */
function* levelsOf(root: ActivatedRouteSnapshot) {
  for (let level: ActivatedRouteSnapshot | null = root; level; level = level.firstChild) {
    yield level;
  }
}

/**
 * Whether the address signs somebody in by itself. Every other page may have guards that wait for the
 * stored session, so that its check must not wait for the page.
 */
export function isSignInLink({ state }: GuardsCheckStart): boolean {
  return [...levelsOf(state.root)].some(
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

/** The sign-in that the address of the open page asks for. The outermost level that asks wins. */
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
    // The level below says whether the newsletter leads to a partner.
    newsletterToken = params['newsletterToken'];
  }
  return null;
}
