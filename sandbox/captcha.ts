import { randomUUID } from 'node:crypto';
import { ApiCall, refusal } from './api';
import { field } from './form';
import { Reply } from './route';
import { Slice, State } from './state';

export const captcha = new Slice(() => ({
  /** Whether the captcha shows a challenge. */
  challenge: false,
  tokens: new Set<string>(),
}));

export function issueCaptchaToken(state: State): string {
  const token = randomUUID();
  captcha.of(state).tokens.add(token);
  return token;
}

/** Refuses a call without an unused captcha token. */
export function refuseRobots(call: ApiCall, state: State): Reply | undefined {
  const human = captcha.of(state).tokens.delete(field(call.body, 'recaptcha') ?? '');
  return human ? undefined : refusal(400, 'recaptcha.error.invalid');
}
