/*
 * Runs the sandbox as a local HTTP server. A call under `/sandbox/` is read into a `Received`, may
 * be met by a planned fault, and otherwise goes to the first route that matches; the reply is then
 * written as JSON unless it says otherwise. One `State` is shared by the routes and the control,
 * so a reset reaches what the handlers keep. Other paths go to the built site, if there is one.
 */
import { readdirSync } from 'node:fs';
import { createServer, IncomingMessage, ServerResponse } from 'node:http';
import { AddressInfo } from 'node:net';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { Control, mayControl } from './control';
import { parseForm } from './form';
import { matchPath, Received, Reply, Route } from './route';
import { serveSite } from './site';
import { State } from './state';

/**
 * Routes are written without it: `receive` cuts it off before paths are compared.
 */
const PREFIX = '/sandbox';

export interface RunningServer {
  /**
   * Ends after the port, without `/sandbox` or a slash.
   */
  readonly url: string;
  readonly control: Control;
  /** Tests read and change it through slices: `mails.of(server.state)`. */
  readonly state: State;
  /** Resolves when no call waits for an answer. */
  answered(): Promise<void>;
  /**
   * Cuts open connections off instead of waiting for them to end.
   */
  close(): Promise<void>;
}

/** Starts the sandbox under `/sandbox/`; with `site`, it serves the built site from that folder too. */
export async function startServer(options: {
  /** 0 picks a free port. */
  port: number;
  site?: string;
  /** Those of the folder `routes` by default. */
  routes?: Route[];
}): Promise<RunningServer> {
  const state = new State();
  const control = new Control(state);
  const routes = options.routes ?? (await loadRoutes());
  const site = options.site === undefined ? undefined : serveSite(options.site);

  const answer = async (req: IncomingMessage): Promise<Reply> => {
    const call = await receive(req);
    // Control calls are neither remembered nor disturbed, so a fault planned for every path cannot
    // block the call that resets it.
    const controlled = call.path.startsWith('/control/');
    if (controlled && !mayControl(call)) {
      return { status: 403, body: { error: 'Only JSON from this machine controls the sandbox.' } };
    }
    if (!controlled) {
      // Comes before the fault and the routes, so that calls which fail or match nothing are on
      // record too.
      control.remember(call);
      const disturbed = await control.disturb(call);
      if (disturbed) {
        return disturbed;
      }
    }
    // The first match wins, so the order of routes counts where two patterns fit the same path.
    for (const route of controlled ? control.routes : routes) {
      const params = route.method === call.method && matchPath(route.path, call.path);
      if (params) {
        // Only a route's reply passes through `written`; faults and the 404 below go out directly.
        return control.written(call, await route.handle({ ...call, params }, state));
      }
    }
    return { status: 404, body: { error: `The sandbox has no ${call.method} ${call.path}` } };
  };

  const open = new Set<Promise<unknown>>();
  const server = createServer((req, res) => {
    // `close` comes after a finished reply as well as a broken connection, so no entry stays in
    // `open` for good.
    const closed = new Promise((resolve) => res.once('close', resolve));
    open.add(closed);
    closed.then(() => open.delete(closed));
    // The slash is part of the test, so `/sandboxes` goes to the site.
    if (req.url?.startsWith(`${PREFIX}/`)) {
      answer(req)
        .catch((error: unknown): Reply => {
          // An error in a handler becomes a 500 for that call and leaves the server running.
          console.error(`${req.method} ${req.url}`, error);
          return { status: 500, body: { error: String(error) } };
        })
        .then((reply) => send(res, reply));
    } else if (site) {
      site(req, res);
    } else {
      res.writeHead(404).end();
    }
  });
  await new Promise<void>((resolve, reject) => {
    // A port that is taken is reported by this event; without it the start would never settle.
    server.once('error', reject);
    // Local only: every client can control the sandbox.
    server.listen(options.port, '127.0.0.1', resolve);
  });
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    control,
    state,
    answered: async () => {
      // `Promise.all` waits only for the calls open at that moment. The loop looks again for those
      // that came in meanwhile.
      while (open.size) await Promise.all(open);
    },
    close: () =>
      new Promise((resolve) => {
        // Stops new connections first, then ends the existing ones; idle kept-alive connections
        // could otherwise delay the callback.
        server.close(() => resolve());
        server.closeAllConnections();
      }),
  };
}

/** Each file of the folder `routes` must export its `routes`. */
export async function loadRoutes(): Promise<Route[]> {
  const folder = fileURLToPath(new URL('./routes/', import.meta.url));
  // Takes `tracker.ts` but leaves out `tracker.spec.ts`, which would run tests on import.
  const files = readdirSync(folder).filter((name) => /(?<!\.spec)\.ts$/.test(name));
  const areas = await Promise.all(
    files.map(async (name) => {
      // A file URL is needed because `import()` does not take an absolute Windows path.
      const area = (await import(pathToFileURL(folder + name).href)) as { routes?: Route[] };
      if (!area.routes) {
        throw new Error(`sandbox/routes/${name} exports no "routes".`);
      }
      return area.routes;
    }),
  );
  const routes = areas.flat();
  const names = routes.map(({ method, path }) => `${method} ${path}`);
  // `indexOf` gives the first place of a name, so a differing index marks a repeat. Without this
  // check the later route would silently never answer.
  const repeated = names.find((name, index) => names.indexOf(name) !== index);
  if (repeated) throw new Error(`Two routes of the sandbox answer ${repeated}.`);
  return routes;
}

async function receive(req: IncomingMessage): Promise<Received> {
  const chunks: Buffer[] = [];
  for await (const chunk of req) {
    chunks.push(chunk as Buffer);
  }
  // Joined before decoding, so a character whose bytes fall into two chunks stays whole.
  const rawBody = Buffer.concat(chunks).toString();
  // Splits at the first question mark only: `/sandbox/a?b=1?2` gives the path `/a` and the query
  // `b=1?2`.
  const [path, query = ''] = (req.url ?? '').slice(PREFIX.length).split(/\?(.*)/s);
  return {
    method: req.method ?? 'GET',
    path,
    query: parseForm(query),
    headers: Object.fromEntries(
      Object.entries(req.headers).map(([name, value]) => [name, String(value)]),
    ),
    rawBody,
    body: parseBody(rawBody, req.headers['content-type'] ?? ''),
  };
}

function parseBody(text: string, type: string): unknown {
  if (type.startsWith('application/x-www-form-urlencoded')) {
    return parseForm(text);
  }
  // Any other type is tried as JSON. Text that fails, an empty body included, gives undefined,
  // while `rawBody` still holds it.
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

function send(res: ServerResponse, reply: Reply): void {
  // `rawBody` wins even when empty, and is sent unencoded. A null body is sent as `null`, an
  // undefined one as nothing.
  const content = reply.rawBody ?? (reply.body === undefined ? '' : JSON.stringify(reply.body));
  // The reply's own headers come last, so a route can replace the content type.
  res
    .writeHead(reply.status ?? 200, {
      'content-type': 'application/json',
      'cache-control': 'no-store',
      'x-content-type-options': 'nosniff',
      ...reply.headers,
    })
    .end(content);
}
