import { jwtDecode, type JwtPayload } from 'jwt-decode';
import type { RedirectError } from './login.actions';

/** Not verified: only the API can do that. */
export interface TokenClaims extends JwtPayload {
  /** The member must first complete the account. */
  need_info_first_connexion?: unknown;
  /** Only `false` bars the member: neither 0 nor null does. */
  other_state?: unknown;
  external_state?: unknown;
}

/** Null for a missing, unreadable or expired token */
export function readLiveToken(token: string | null | undefined): TokenClaims | null {
  if (!token) return null;
  try {
    const claims = jwtDecode<TokenClaims>(token);
    return claims.exp === undefined || claims.exp * 1000 > Date.now() ? claims : null;
  } catch {
    return null;
  }
}

/** Reason why the member is barred, if any */
export function readBar({
  other_state,
  external_state,
}: Pick<TokenClaims, 'other_state' | 'external_state'>): RedirectError | null {
  if (other_state === false) return 'invalid-other-state';
  return external_state === false ? 'invalid-external-state' : null;
}
