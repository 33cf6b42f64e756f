import { createHmac, timingSafeEqual } from 'node:crypto';

export interface Claims {
  readonly iat: number;
  readonly exp: number;
  /** Makes two tokens of the same second two tokens. */
  readonly jti: string;
  readonly user_id: number;
  readonly [claim: string]: unknown;
}

// Not a secret: the sandbox holds invented people and is reached from this machine alone. A fixed one
// keeps a developer signed in when the sandbox starts anew.
const secret = 'sandbox';

/** A JSON web token as the real API issues it: signed, and good until it expires. */
export function signToken(claims: Claims): string {
  const text = [{ alg: 'HS256', typ: 'JWT' }, claims]
    .map((part) => Buffer.from(JSON.stringify(part)).toString('base64url'))
    .join('.');
  return `${text}.${signature(text)}`;
}

/** What the token says; `undefined` unless it was signed here and has not expired. */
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
