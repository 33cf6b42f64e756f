import { randomUUID } from 'node:crypto';
import { ApiCall, refusal } from './api';
import { field } from './form';
import { Reply } from './route';
import { Slice, State } from './state';

export const captcha = new Slice(() => ({
  /** Whether visitors have to prove that they are human, instead of being believed. */
  challenge: false,
  tokens: new Set<string>(),
}));

export function issueCaptchaToken(state: State): string {
  const token = randomUUID();
  captcha.of(state).tokens.add(token);
  return token;
}

/** Refuses a call without a fresh captcha token. Each token is good for one call. */
export function refuseRobots(call: ApiCall, state: State): Reply | undefined {
  const human = captcha.of(state).tokens.delete(field(call.body, 'recaptcha') ?? '');
  return human ? undefined : refusal(400, 'recaptcha.error.invalid');
}
