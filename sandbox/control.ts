import { rewritten } from './handwriting';
import { matchPath, Received, Reply, Route } from './route';
import { State } from './state';

/** Changes the answer of matching calls. With `delay` alone, the usual answer comes late. */
export interface Fault {
  readonly method?: string;
  /** Like the path of a route: exact, with `:name` segments, or ending in `*`. */
  readonly path: string;
  readonly status?: number;
  readonly body?: unknown;
  readonly rawBody?: string;
  /** In milliseconds. */
  readonly delay?: number;
  /** Number of calls to hit; without it, all. */
  readonly times?: number;
}

const REMEMBERED_CALLS = 1000;

/** Lets tests and developers change answers, and read what was received. */
export class Control {
  private calls: Received[] = [];
  private handwritten = false;
  private faults: { readonly fault: Fault; left: number; readonly released?: Promise<void> }[] = [];

  constructor(private readonly state: State) {}

  reset(): void {
    this.state.reset();
    this.calls = [];
    this.faults = [];
    this.handwritten = false;
  }

  /** Writes all answers of the programme API differently, until the next reset. */
  rewriteAnswers(): void {
    this.handwritten = true;
  }

  written(call: Received, reply: Reply): Reply {
    const isRewritten = this.handwritten && call.path.startsWith('/api/');
    return isRewritten ? { ...reply, body: rewritten(reply.body) } : reply;
  }

  fault(fault: Fault): void {
    this.faults.push({ fault, left: fault.times ?? Infinity });
  }

  /** Holds matching calls back until the returned function is called. */
  hold(path: string): () => void {
    let release = () => {};
    const released = new Promise<void>((resolve) => (release = resolve));
    this.faults.push({ fault: { path }, left: Infinity, released });
    return release;
  }

  /** Every call since the last reset, oldest first. */
  received(path = '/*'): Received[] {
    return this.calls.filter((call) => matchPath(path, call.path));
  }

  remember(call: Received): void {
    this.calls = [...this.calls, call].slice(-REMEMBERED_CALLS);
  }

  /** Applies matching faults: waits for the longest delay, then returns the reply of the newest fault, if it has one. */
  async disturb(call: Received): Promise<Reply | undefined> {
    const hits = this.faults.filter(
      ({ fault, left }) =>
        left > 0 &&
        (fault.method ?? call.method) === call.method &&
        matchPath(fault.path, call.path),
    );
    hits.forEach((hit) => hit.left--);
    await Promise.all(hits.map(({ released }) => released));
    const delay = Math.max(0, ...hits.map(({ fault }) => fault.delay ?? 0));
    if (delay) {
      await new Promise((resolve) => setTimeout(resolve, delay));
    }
    const reply = hits
      .map(({ fault }) => fault)
      .findLast(({ status, body, rawBody }) =>
        [status, body, rawBody].some((part) => part !== undefined),
      );
    return reply && { status: reply.status, body: reply.body, rawBody: reply.rawBody };
  }

  /** The same over HTTP. */
  readonly routes: Route[] = [
    {
      method: 'POST',
      path: '/control/reset',
      handle: () => {
        this.reset();
        return { status: 204 };
      },
    },
    {
      method: 'POST',
      path: '/control/faults',
      handle: ({ body }) => {
        if (!isFault(body)) {
          return { status: 400, body: { error: 'A fault needs a path that starts with "/".' } };
        }
        this.fault(body);
        return { status: 204 };
      },
    },
    {
      method: 'POST',
      path: '/control/handwriting',
      handle: () => {
        this.rewriteAnswers();
        return { status: 204 };
      },
    },
    {
      method: 'GET',
      path: '/control/received',
      handle: ({ query }) => ({
        body: this.received(typeof query['path'] === 'string' ? query['path'] : undefined),
      }),
    },
  ];
}

/**
 * Whether a call comes from a program on this machine or from the site itself. Any web page in a developer's
 * browser can send requests here, but with its own origin or host name, and without JSON.
 */
export function mayControl({ headers, rawBody }: Received): boolean {
  const { host = '', origin, 'content-type': type = '' } = headers;
  return (
    /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(host) &&
    (origin === undefined || origin === `http://${host}`) &&
    (!rawBody || /^application\/json\b/i.test(type))
  );
}

function isFault(body: unknown): body is Fault {
  const path: unknown = typeof body === 'object' && body ? Reflect.get(body, 'path') : undefined;
  return typeof path === 'string' && path.startsWith('/');
}
