import { field } from './form';
import { Member, memberOf } from './members';
import { Programme, programmeById, programmeOf } from './programmes';
import { Call, Reply, Route } from './route';
import { State } from './state';
import { textOf } from './texts';
import { Refused } from './world/refused';

export interface ApiCall extends Call {
  readonly programme: Programme;
  /** Undefined without a token. */
  readonly member?: Member;
}
export type MemberCall = ApiCall & { readonly member: Member };

type Handler<C> = (call: C, state: State) => Reply | Promise<Reply>;

/**
 * A route of the programme API, below `/api`. It refuses calls without a valid programme key (in the path as
 * `:key`, the body or a header; the programme's id does too), with a body that is no form, or with an
 * invalid token.
 */
export function api(method: Route['method'], path: string, handle: Handler<ApiCall>): Route {
  return {
    method,
    path: `/api${path}`,
    handle: async (call, state) => {
      const key = call.params['key'] ?? bodyKey(call) ?? call.headers['apikey'];
      const programme =
        key === undefined ? programmeById(call.headers['quvo-program-id']) : programmeOf(key);
      const reply = await answer(call, state, programme, refusing(handle));
      return withMessage(reply, programme?.language ?? 'fr');
    },
  };
}

/** Like `api`, for signed-in members only. */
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

/** The API's usual answer. A few calls answer without this envelope. */
export function envelope(
  content: unknown,
  messageCode = 'success',
  more: Readonly<Record<string, unknown>> = {},
): Reply {
  return { body: { code: 1, message_code: messageCode, content, errors: [], ...more } };
}

/**
 * A refusal. Its `message` is the text "ZELBO." plus the code, in the programme's language, so each code
 * needs a text in `texts`.
 */
export function refusal(
  status: number,
  messageCode: string,
  more: Readonly<Record<string, unknown>> = {},
): Reply {
  return {
    status,
    body: { code: 2, message_code: messageCode, content: null, errors: [], ...more },
  };
}

/** Answers a `Refused` that a handler throws. */
const refusing =
  (handle: Handler<ApiCall>): Handler<ApiCall> =>
  async (call, state) => {
    try {
      return await handle(call, state);
    } catch (error) {
      if (error instanceof Refused) {
        return refusal(400, error.code, { content: error.content });
      }
      throw error;
    }
  };

function answer(
  call: Call,
  state: State,
  programme: Programme | undefined,
  handle: Handler<ApiCall>,
): Reply | Promise<Reply> {
  if (!['fr', 'nl', undefined].includes(call.params['language'])) {
    return refusal(404, 'error.unknown_language');
  }
  const isForm = call.headers['content-type']?.startsWith('application/x-www-form-urlencoded');
  if (call.rawBody && !isForm) {
    return refusal(400, 'error.invalid_body');
  }
  if (!programme || (bodyKey(call) ?? programme.key) !== programme.key) {
    return refusal(403, 'error.invalid_api_key');
  }
  const token = bearer(call);
  const member = token === undefined ? undefined : memberOf(token, state);
  if (token !== undefined && !member) {
    return invalidToken;
  }
  if (member?.refused) {
    return refusal(400, 'user.error.invalid_program');
  }
  return handle({ ...call, programme, member }, state);
}

export function bearer(call: Call): string | undefined {
  return /^Bearer (.+)$/.exec(call.headers['authorization'] ?? '')?.[1];
}

function bodyKey(call: Call): string | undefined {
  return field(call.body, 'apikey') ?? field(call.body, 'apiKey');
}

function withMessage(reply: Reply, language: Programme['language']): Reply {
  const code = field(reply.body, 'message_code');
  return code === undefined || field(reply.body, 'message') !== undefined
    ? reply
    : { ...reply, body: { ...(reply.body as object), message: textOf(code, language) } };
}
