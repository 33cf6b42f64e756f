/*
 * Writes a Markdown reference of the programme API by calling it. It starts a sandbox server,
 * sends each route its sample as a member, and turns the answer into a description of its fields.
 * A second request without a token shows whether the route is for members only. Requests go one
 * after another, because they share the server's state, which is reset before each.
 */
import { apiSamples } from './api-samples';
import { issueCaptchaToken } from './captcha';
import { demoMember } from './demo-member';
import { issueToken, memberByEmail } from './members';
import { programmes } from './programmes';
import { Route } from './route';
import { loadRoutes, startServer } from './server';

const [{ key, language }] = programmes;
const ENVELOPE = ['code', 'message_code', 'message', 'content', 'errors'];

/** Sends the sample request of every route of the programme API, and describes the answers in Markdown. */
export async function describeApi(): Promise<string> {
  const server = await startServer({ port: 0 });
  const routes = (await loadRoutes())
    .filter(({ path }) => path.startsWith('/api/'))
    .sort((one, other) => pathOf(one).localeCompare(pathOf(other)));

  /** Sends the sample as its member, or as a visitor. */
  const send = async (route: Route, isMember: boolean): Promise<Response> => {
    // Has to come before the sample is prepared: functions such as `readyCart` change the state
    // that the request then relies on.
    server.control.reset();
    const found = apiSamples[nameOf(route)] ?? {};
    const sample = typeof found === 'function' ? found(server.state) : found;
    const values: Record<string, string | number> = { language, key, ...sample.params };
    // With `id: 323`, `/shop/family/:id` becomes `/shop/family/323`; a segment without a value
    // gets 1. Values go in as they are, so a sample encodes its own.
    const path = route.path.replace(/:(\w+)/g, (_, name: string) => String(values[name] ?? 1));
    const member = memberByEmail(sample.email ?? demoMember.email, server.state);
    const body = `apikey=${key}&recaptcha=${issueCaptchaToken(server.state)}&${sample.body ?? ''}`;
    return fetch(`${server.url}/sandbox${path}?${sample.query ?? ''}`, {
      method: route.method,
      headers: { apikey: key, ...(isMember && { authorization: `Bearer ${issueToken(member)}` }) },
      body: route.method === 'GET' ? undefined : new URLSearchParams(body),
    });
  };

  const groups = new Map<string, string[]>();
  try {
    for (const route of routes) {
      const reply = await send(route, true);
      const isJson = reply.headers.get('content-type') === 'application/json';
      const answer: unknown = isJson ? await reply.json() : 'file';
      // A refusal can also arrive with a successful status, so `code` is checked too. `Object`
      // wraps the string 'file', on which `Reflect.get` would throw.
      if (!reply.ok || Reflect.get(Object(answer), 'code') === 2) {
        throw new Error(`${nameOf(route)} needs a sample request in sandbox/api-samples.ts.`);
      }
      // The same request has just succeeded with a token, so a 401 here comes from its absence.
      const needsMember = (await send(route, false)).status === 401;
      const entry = `- \`${route.method} ${pathOf(route)}\`${needsMember ? ' · member' : ''}<br>${describe(answer)}`;
      const group = groupOf(route);
      groups.set(group, [...(groups.get(group) ?? []), entry]);
    }
  } finally {
    await server.close();
  }
  return [...groups]
    .sort(([one], [other]) => one.localeCompare(other))
    .map(([group, entries]) => `## ${group}\n\n${entries.join('\n')}\n`)
    .join('\n');
}

const nameOf = ({ method, path }: Route) => `${method} ${path}`;
const pathOf = ({ path }: Route) => path.replace('/api', '').replace(/:(\w+)/g, '{$1}');

/** The first literal segment of the path, such as `shop`. */
const groupOf = ({ path }: Route) =>
  path.split('/').find((part, index) => index > 1 && part && !part.startsWith(':')) ?? '';

function describe(answer: unknown): string {
  if (answer === 'file') return 'a file';
  const record = Object(answer) as Record<string, unknown>;
  if (!('message_code' in record)) return `\`${shapeOf(answer)}\``;
  // Fields beside the usual ones follow the content: content `[{ id: 1 }]` with an extra `total:
  // 2` gives "content: [{ id: number }], total: number".
  const more = Object.entries(record).filter(([name]) => !ENVELOPE.includes(name));
  const content = 'content' in record ? [`content: ${shapeOf(record['content'])}`] : [];
  return `envelope, \`${[...content, ...more.map(([name, value]) => `${name}: ${shapeOf(value)}`)].join(', ')}\``;
}

/** The fields of a value with their types, not the values themselves: `{ id: number, title: string }`. */
function shapeOf(value: unknown, depth = 0): string {
  if (value === null) return 'null';
  if (Array.isArray(value)) {
    // `[{ id: 1 }, { id: 2, title: 'x' }]` becomes `[{ id: number, title: string }]`. Without
    // records, the first entry stands for the list.
    const records = value.filter((entry) => typeof entry === 'object' && !Array.isArray(entry));
    // Entries may leave out fields that others have.
    const entry: unknown = records.length ? Object.assign({}, ...records) : value[0];
    return value.length ? `[${shapeOf(entry, depth)}]` : '[]';
  }
  if (typeof value !== 'object') return typeof value;
  const entries = Object.entries(value as object);
  // Lists do not add to the depth. An object at depth 4 is cut short, unless it is empty.
  if (depth > 3 && entries.length) return '{…}';
  // Keys made of digits are ids, not field names: the first entry describes them all.
  if (entries.length && entries.every(([name]) => /^\d+$/.test(name))) {
    return `{ [id]: ${shapeOf(entries[0][1], depth + 1)} }`;
  }
  const fields = entries.map(([name, field]) => `${name}: ${shapeOf(field, depth + 1)}`);
  return fields.length ? `{ ${fields.join(', ')} }` : '{}';
}
