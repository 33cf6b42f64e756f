import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { defer, type Observable } from 'rxjs';
import { isAccepted, type ApiAnswer } from '../api/api-answer';
import { form, sentEmail } from '../api/form-fields';
import { pathSegment } from '../api/path-segment';
import type {
  FirstConnectionAnswer,
  RegisterRequest,
  RewardPointsRegisterRequest,
  SimpleRegisterAnswer,
  SmoothRegisterAnswer,
} from './register.actions';
import { firstConnectionFields, registrationFields, rewardPointsFields } from './register-forms';

/** The second entry of the content holds the new member's token. */
export type RegisterAnswer = ApiAnswer<[unknown, { token: string }]>;

/** Whether an answer lets the new member in. */
export const hasToken = (
  answer: RegisterAnswer,
): answer is RegisterAnswer & { content: [unknown, { token: string }] } =>
  isAccepted(answer) && !!answer?.content?.[1]?.token;

/** Sends what a newcomer fills in, and reads what the links of a registration know. */
@Injectable({ providedIn: 'root' })
export class RegisterService {
  private readonly http = inject(HttpClient);

  register(member: RegisterRequest): Observable<RegisterAnswer> {
    const { cardNumber, createToken } = member;
    return this.http.post<RegisterAnswer>(
      '/:apiKey/user/save',
      form({
        ...registrationFields(member),
        card: cardNumber ?? '',
        create_token: createToken ?? '',
      }),
    );
  }

  /** The new member has to confirm by e-mail before the first sign-in. */
  cardlessRegister(member: RegisterRequest, recaptcha?: string): Observable<ApiAnswer> {
    return this.http.post<ApiAnswer>(
      '/:apiKey/user/save_cardless',
      form({ ...registrationFields(member), recaptcha: recaptcha || undefined }),
    );
  }

  confirmCardlessRegister(token: string): Observable<RegisterAnswer> {
    return this.http.post<RegisterAnswer>(
      '/:apiKey/user/confirm_cardless_register',
      form({ token }),
    );
  }

  smoothRegister({ createToken }: { createToken: string }): Observable<SmoothRegisterAnswer> {
    return defer(() =>
      this.http.post<SmoothRegisterAnswer>(
        `/user/retrieve-inscription-infos/${pathSegment(createToken)}`,
        {},
      ),
    );
  }

  autologinRegister(member: RegisterRequest): Observable<FirstConnectionAnswer> {
    return this.http.post<FirstConnectionAnswer>(
      '/:apiKey/user/autologin_save',
      form(firstConnectionFields(member)),
    );
  }

  rewardPointsRegister(member: RewardPointsRegisterRequest): Observable<ApiAnswer> {
    return this.http.post<ApiAnswer>(
      '/:apiKey/user/save_reward_points',
      form(rewardPointsFields(member)),
    );
  }

  sendSimpleRegisterLink(email: string, recaptcha: string): Observable<ApiAnswer> {
    return this.http.post<ApiAnswer>('/:apiKey/user/simple-register/send-link', {
      email: sentEmail(email),
      recaptcha,
    });
  }

  checkSimpleRegisterToken(token: string): Observable<SimpleRegisterAnswer> {
    return this.http.post<SimpleRegisterAnswer>('/:apiKey/user/simple-register/check-token', {
      token,
    });
  }
}
