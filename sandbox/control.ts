import { matchPath, Received, Reply, Route } from './route';
import { State } from './state';

/** Makes matching calls go wrong. With a `delay` alone, the real answer comes late. */
export interface Fault {
  readonly method?: string;
  /** Written like a route's path: exact, with `:name` segments, or ending in `*`. */
  readonly path: string;
  readonly status?: number;
  readonly body?: unknown;
  readonly rawBody?: string;
  /** Milliseconds to wait before anything is answered. */
  readonly delay?: number;
  /** How many calls it hits; all of them when left out. */
  readonly times?: number;
}

const REMEMBERED_CALLS = 1000;

/** What a test or a developer does to the outside world, and reads back from it. */
export class Control {
  private calls: Received[] = [];
  private faults: { readonly fault: Fault; left: number }[] = [];

  constructor(private readonly state: State) {}

  reset(): void {
    this.state.reset();
    this.calls = [];
    this.faults = [];
  }

  fault(fault: Fault): void {
    this.faults.push({ fault, left: fault.times ?? Infinity });
  }

  /** Every call since the last reset, oldest first. */
  received(path = '/*'): Received[] {
    return this.calls.filter((call) => matchPath(path, call.path));
  }

  remember(call: Received): void {
    this.calls = [...this.calls, call].slice(-REMEMBERED_CALLS);
  }

  /** Waits where it was told to, then gives the reply of the newest fault that has one. */
  async disturb(call: Received): Promise<Reply | undefined> {
    const hits = this.faults.filter(
      ({ fault, left }) =>
        left > 0 &&
        (fault.method ?? call.method) === call.method &&
        matchPath(fault.path, call.path),
    );
    hits.forEach((hit) => hit.left--);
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

  /** The same, for tests and developers who are not in this process. */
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
      method: 'GET',
      path: '/control/received',
      handle: ({ query }) => ({
        body: this.received(typeof query['path'] === 'string' ? query['path'] : undefined),
      }),
    },
  ];
}

/**
 * Whether a call comes from this machine's programs or from the site itself. Any web page in a developer's
 * browser can send something here: it names its own origin, or reaches us under a host name of its own, and
 * cannot send JSON unasked.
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
