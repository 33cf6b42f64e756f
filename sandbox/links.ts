import { randomBytes } from 'node:crypto';
import { Slice, State } from './state';

export type LinkKind =
  | 'one-time'
  | 'newsletter'
  | 'magic-link'
  | 'teaser'
  | 'partner-preview'
  | 'password'
  | 'confirmation'
  | 'smooth-registration'
  | 'magic-registration';

interface Link {
  readonly kind: LinkKind;
  /** A member's id, a card number (registration) or a partner's slug (preview). */
  readonly subject: number | string;
  readonly expires: number;
}

const links = new Slice(() => new Map<string, Link>());

const HOUR = 60 * 60 * 1000;
const reusable: readonly LinkKind[] = [
  'newsletter',
  'teaser',
  'partner-preview',
  'smooth-registration',
];

/** Creates the token of a mailed link. */
export function issueLink(kind: LinkKind, subject: Link['subject'], state: State): string {
  const token = randomBytes(24).toString('base64url');
  const lifetime = reusable.includes(kind) ? 30 * 24 * HOUR : HOUR;
  links.of(state).set(token, { kind, subject, expires: Date.now() + lifetime });
  return token;
}

/** The subject of a valid link. Most links work once. */
export function followLink(
  kind: LinkKind,
  token: string | undefined,
  state: State,
): Link['subject'] | undefined {
  const link = links.of(state).get(token ?? '');
  if (link?.kind !== kind || link.expires < Date.now()) {
    return undefined;
  }
  if (!reusable.includes(kind)) {
    links.of(state).delete(token ?? '');
  }
  return link.subject;
}
