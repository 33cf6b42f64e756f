import { State } from './state';

export interface Received {
  readonly method: string;
  /** Below `/sandbox`, percent-encoded. */
  readonly path: string;
  readonly query: Fields;
  readonly headers: Readonly<Record<string, string>>;
  readonly rawBody: string;
  /** The parsed JSON or form; `undefined` if there is none or it cannot be parsed. */
  readonly body: unknown;
}

export interface Call extends Received {
  /** The `:name` segments of the route's path, decoded. */
  readonly params: Readonly<Record<string, string>>;
}

export interface Reply {
  /** 200 when left out. */
  readonly status?: number;
  readonly headers?: Readonly<Record<string, string>>;
  /** Sent as JSON. */
  readonly body?: unknown;
  /** Sent unchanged, in place of `body`. Set its `content-type` in `headers`. */
  readonly rawBody?: string | Buffer;
}

export interface Route {
  readonly method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  /** `:name` matches one segment, a last `*` any number. */
  readonly path: string;
  handle(call: Call, state: State): Reply | Promise<Reply>;
}

/** Fields of a form or query: `a[b]=1` is a record, `a[]=1` a list. */
export interface Fields {
  [name: string]: string | Fields | (string | Fields)[];
}

/** The `:name` segments of a matching path; `undefined` for any other path. */
export function matchPath(pattern: string, path: string): Record<string, string> | undefined {
  const wanted = pattern.split('/');
  const given = path.split('/');
  const open = wanted.at(-1) === '*';
  if (open) {
    wanted.pop();
  }
  if (open ? given.length < wanted.length : given.length !== wanted.length) {
    return undefined;
  }
  const params: Record<string, string> = {};
  for (const [index, segment] of wanted.entries()) {
    const text = segment.startsWith(':') ? decode(given[index]) : undefined;
    if (text !== undefined) {
      params[segment.slice(1)] = text;
    } else if (segment !== given[index]) {
      return undefined;
    }
  }
  return params;
}

/** `undefined` if the segment is empty or wrongly encoded. */
function decode(segment: string): string | undefined {
  try {
    return decodeURIComponent(segment) || undefined;
  } catch {
    return undefined;
  }
}
