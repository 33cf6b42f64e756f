/*
 * Sends the registration requests of the programme and turns each answer into a typed value. A
 * method builds its body with the field helpers, posts it through ProgrammeApi and hands over the
 * reader that checks the answer. Nothing is stored here; the new token or member goes to the
 * subscriber.
 */
import { inject, Injectable } from '@angular/core';
import { defer, type Observable } from 'rxjs';
import { asAccepted, asRecord, asText, type Reader } from '../api/answer-readers';
import type { ApiAnswer } from '../api/api-answer';
import { form, sentEmail } from '../api/form-fields';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi, sendOnce } from '../api/programme-api';
import { asMember, asShortMember } from '../session/member-reader';
import type {
  FirstConnectionAnswer,
  RegisteredCard,
  RegisterRequest,
  RewardPointsRegisterRequest,
  SimpleRegisterAnswer,
  SmoothRegisterAnswer,
} from './register.actions';
import { firstConnectionFields, registrationFields, rewardPointsFields } from './register-request';

/** The second entry of `content` contains the new member's token. */
const asNewToken: Reader<string> = (answer) => {
  // Both the answer and its content may be null, hence the optional chaining. From content [{
  // user_id: 1 }, { token: 'sample-token' }] index 1 is taken.
  const session = (answer as ApiAnswer<Record<number, unknown> | null> | null)?.content?.[1];
  // An empty token counts as a missing one: || turns it into undefined.
  return asRecord<{ token: string }>({ token: asText }, 'token')(session)?.token || undefined;
};

const asCard = asRecord<RegisteredCard>({ card_number: asText }, 'card_number');
/**
 * The session reducer reads card.card_number from such a card without a check, whereas absent
 * member data would simply add nothing to the provisional user.
 */
const asSmoothRegister = asRecord<SmoothRegisterAnswer>(
  { card: asCard, createToken: asText, userInfos: asShortMember },
  'card',
  'createToken',
);
/**
 * Carries the same three things as the answer above under other names, so it needs a reader of its
 * own.
 */
const asSimpleRegister = asRecord<SimpleRegisterAnswer>(
  { card_info: asCard, create_token: asText, user_info: asShortMember },
  'card_info',
  'create_token',
);
/** The account is complete even if the answer lacks the member, whose record is loaded next. */
const asFirstConnection: Reader<FirstConnectionAnswer> = (answer) =>
  asRecord<FirstConnectionAnswer>({ user: asMember })(answer) ?? {};

@Injectable({ providedIn: 'root' })
export class RegisterService {
  private readonly api = inject(ProgrammeApi);

  /**
   * Both card fields are sent even without a card, then as empty text. They come after the spread,
   * so they win over fields of the same name.
   */
  register(member: RegisterRequest): Observable<string> {
    const { cardNumber, createToken } = member;
    return this.api.post(
      '/:apiKey/user/save',
      form({
        ...registrationFields(member),
        card: cardNumber ?? '',
        create_token: createToken ?? '',
      }),
      asNewToken,
      { context: sendOnce() },
    );
  }

  /** The member must confirm the e-mail address before the first sign-in. */
  cardlessRegister(member: RegisterRequest, recaptcha?: string): Observable<ApiAnswer> {
    // An empty captcha token becomes undefined, which keeps the field out of the body; an empty
    // string would be sent as "recaptcha=".
    const body = form({ ...registrationFields(member), recaptcha: recaptcha || undefined });
    return this.api.post('/:apiKey/user/save_cardless', body, asAccepted, { context: sendOnce() });
  }

  /**
   * Answers like register(), with the token from the second entry of content.
   */
  confirmCardlessRegister(token: string): Observable<string> {
    return this.api.post('/:apiKey/user/confirm_cardless_register', form({ token }), asNewToken);
  }

  smoothRegister({ createToken }: { createToken: string }): Observable<SmoothRegisterAnswer> {
    // The path is built on subscription, so an error thrown by pathSegment reaches the subscriber
    // instead of the caller.
    return defer(() =>
      this.api.post(
        `/user/retrieve-inscription-infos/${pathSegment(createToken)}`,
        {},
        asSmoothRegister,
      ),
    );
  }

  autologinRegister(member: RegisterRequest): Observable<FirstConnectionAnswer> {
    const body = form(firstConnectionFields(member));
    return this.api.post('/:apiKey/user/autologin_save', body, asFirstConnection);
  }

  rewardPointsRegister(member: RewardPointsRegisterRequest): Observable<ApiAnswer> {
    const body = form(rewardPointsFields(member));
    return this.api.post('/:apiKey/user/save_reward_points', body, asAccepted);
  }

  sendSimpleRegisterLink(email: string, recaptcha: string): Observable<ApiAnswer> {
    // A plain object, not form(), so the address is normalised here by sentEmail.
    const body = { email: sentEmail(email), recaptcha };
    return this.api.post('/:apiKey/user/simple-register/send-link', body, asAccepted);
  }

  checkSimpleRegisterToken(token: string): Observable<SimpleRegisterAnswer> {
    return this.api.post('/:apiKey/user/simple-register/check-token', { token }, asSimpleRegister);
  }
}
