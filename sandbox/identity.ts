/*
 * Plays the insurer's identity provider: which accounts exist, and the codes handed out at
 * sign-in. Both sit in slices of the sandbox's state. A sign-in is stored under a fresh code by
 * `issueCode`, and `exchangeCode` takes it out again, so the two must work on the same `State`.
 */
import { randomUUID } from 'node:crypto';
import { Slice, State } from './state';

/** An account at the insurer's identity provider. Members have one too. */
export interface Identity {
  readonly describe: string;
  /** The API's answer to the sign-in, in place of a session. */
  readonly answer: Readonly<Record<string, unknown>>;
}

const newCustomer = {
  askCguUser: true,
  askCguPoc: false,
  otherIdToUse: 'CL-884201',
  pocInternalIdToUse: 'BRK-0419',
  newUser: true,
  newPoc: false,
  fileCguUser: 'conditions-club.pdf',
  fileCguPoc: null,
  pocName: 'Verzekeringen Van Damme',
  creationDate: '1998-03-02',
  nbEmployees: 6,
  naf: '66220',
  siret: '0459883217',
  zipcode: '9000',
  phone: '+3292233445',
};

/**
 * Keyed by e-mail address in lower case, as a `Map` compares keys exactly. Each answer carries
 * just the fields that set its case apart.
 */
export const identities = new Slice(
  () =>
    new Map<string, Identity>([
      [
        'nora.wouters@example.com',
        { describe: 'a new customer, who accepts the terms first', answer: newCustomer },
      ],
      [
        'paul.lemaire@example.com',
        { describe: 'may not use the programme', answer: { userIsNotAuthorized: true } },
      ],
      [
        'ines.garcia@example.com',
        { describe: 'comes too late to join', answer: { registrationIsClosed: true } },
      ],
      [
        'hugo.renard@example.com',
        { describe: 'has left the insurer', answer: { externalState: false } },
      ],
    ]),
);

/**
 * What the sign-in request said, kept whole because the exchange is given nothing but the code.
 */
interface Authorization {
  readonly email: string;
  readonly state: string;
  readonly nonce: string;
  readonly redirectUri: string;
}

const codes = new Slice(() => new Map<string, Authorization>());

/** The authorization code that the site exchanges for a session. */
export function issueCode(authorization: Authorization, state: State): string {
  const code = randomUUID();
  codes.of(state).set(code, authorization);
  return code;
}

/**
 * Reads before it deletes, so a code works once: a second exchange, like an unknown code, gives
 * undefined.
 */
export function exchangeCode(code: string, state: State): Authorization | undefined {
  const authorization = codes.of(state).get(code);
  codes.of(state).delete(code);
  return authorization;
}
