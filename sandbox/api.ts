import { field } from './form';
import { Member, memberOf } from './members';
import { Programme, programmeOf } from './programmes';
import { Call, Reply, Route } from './route';
import { State } from './state';

export interface ApiCall extends Call {
  readonly programme: Programme;
  /** Whose token came along, if any did. */
  readonly member?: Member;
}
export type MemberCall = ApiCall & { readonly member: Member };

type Handler<C> = (call: C, state: State) => Reply | Promise<Reply>;

/**
 * A call of the programme API, below `/api`. The API checks what every call has in common: it knows
 * the programme by its key, in the path (`:key`) or in the body; bodies are forms; a token that came
 * along is a valid one.
 */
export function api(method: Route['method'], path: string, handle: Handler<ApiCall>): Route {
  return {
    method,
    path: `/api${path}`,
    handle: (call, state) => {
      if (!['fr', 'nl', undefined].includes(call.params['language'])) {
        return refusal(404, 'error.unknown_language', 'The API speaks French and Dutch.');
      }
      const isForm = call.headers['content-type']?.startsWith('application/x-www-form-urlencoded');
      if (call.rawBody && !isForm) {
        return refusal(400, 'error.invalid_body', 'The API reads form fields.');
      }
      const keys = [
        call.params['key'],
        field(call.body, 'apikey') ?? field(call.body, 'apiKey'),
      ].filter((key) => key !== undefined);
      const programme = programmeOf(keys[0]);
      if (!programme || keys.some((key) => key !== programme.key)) {
        return refusal(403, 'error.invalid_api_key', 'No programme has this key.');
      }
      const token = /^Bearer (.+)$/.exec(call.headers['authorization'] ?? '')?.[1];
      const member = token === undefined ? undefined : memberOf(token, state);
      if (token !== undefined && !member) {
        return invalidToken;
      }
      return handle({ ...call, programme, member }, state);
    },
  };
}

/** The same for calls that only a signed-in member may make. */
export function memberApi(
  method: Route['method'],
  path: string,
  handle: Handler<MemberCall>,
): Route {
  return api(method, path, (call, state) =>
    call.member ? handle({ ...call, member: call.member }, state) : invalidToken,
  );
}

export const invalidToken: Reply = {
  status: 401,
  body: { code: 401, message: 'Invalid JWT Token' },
};

/** The API's usual answer. A few calls answer bare, without this envelope. */
export function envelope(content: unknown, messageCode = 'success'): Reply {
  return { body: { code: 1, message: 'OK', message_code: messageCode, content, errors: [] } };
}

/** The site shows the text "ZELBO." followed by the code, where it has one. */
export function refusal(
  status: number,
  messageCode: string,
  message: string,
  more: Readonly<Record<string, unknown>> = {},
): Reply {
  return {
    status,
    body: { code: 2, message, message_code: messageCode, content: null, errors: [], ...more },
  };
}
