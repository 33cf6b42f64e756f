import { createHmac, timingSafeEqual } from 'node:crypto';

export interface Claims {
  readonly iat: number;
  readonly exp: number;
  /** Makes tokens issued in the same second differ. */
  readonly jti: string;
  readonly user_id: number;
  readonly [claim: string]: unknown;
}

// Not a secret: the sandbox holds invented data and is reached from this machine alone. A fixed key
// keeps developers signed in when the sandbox restarts.
const secret = 'sandbox';

export function signToken(claims: Claims): string {
  const text = [{ alg: 'HS256', typ: 'JWT' }, claims]
    .map((part) => Buffer.from(JSON.stringify(part)).toString('base64url'))
    .join('.');
  return `${text}.${signature(text)}`;
}

/** The claims of a token that was signed here and has not expired; otherwise `undefined`. */
export function readToken(token: string): Claims | undefined {
  const [head, claims, signed, ...rest] = token.split('.');
  const expected = Buffer.from(signature(`${head}.${claims}`));
  const given = Buffer.from(signed ?? '');
  if (rest.length || given.length !== expected.length || !timingSafeEqual(given, expected)) {
    return undefined;
  }
  const read = JSON.parse(Buffer.from(claims, 'base64url').toString()) as Claims;
  return read.exp > Date.now() / 1000 ? read : undefined;
}

function signature(text: string): string {
  return createHmac('sha256', secret).update(text).digest('base64url');
}
