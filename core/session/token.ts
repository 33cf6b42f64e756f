import { jwtDecode, type JwtPayload } from 'jwt-decode';
import type { RedirectError } from './login.actions';

/** What the site reads in a member's token. The API alone can tell whether it is genuine. */
export interface TokenClaims extends JwtPayload {
  /** The member has to complete the first-connection form before using the site. */
  need_info_first_connexion?: unknown;
  /** Exactly false bars the member. */
  other_state?: unknown;
  external_state?: unknown;
}

/** The claims of a token, or null when there is none, when it cannot be read or when it has expired. */
export function readLiveToken(token: string | null | undefined): TokenClaims | null {
  if (!token) return null;
  try {
    const claims = jwtDecode<TokenClaims>(token);
    return claims.exp === undefined || claims.exp * 1000 > Date.now() ? claims : null;
  } catch {
    return null;
  }
}

/** Why the insurer keeps somebody out. Only an outright false does: mostly, nothing is said. */
export function readBar({
  other_state,
  external_state,
}: Pick<TokenClaims, 'other_state' | 'external_state'>): RedirectError | null {
  if (other_state === false) return 'invalid-other-state';
  return external_state === false ? 'invalid-external-state' : null;
}
