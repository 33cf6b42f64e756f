import { State } from './state';

/** One call as the sandbox received it. */
export interface Received {
  readonly method: string;
  /** Below `/sandbox`, as it came over the line: still percent-encoded. */
  readonly path: string;
  readonly query: Fields;
  readonly headers: Readonly<Record<string, string>>;
  readonly rawBody: string;
  /** The JSON value or the form's fields; `undefined` when there is none or it cannot be read. */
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
  /** Sent as it is, in place of `body`: a page, a picture, or nonsense. Say its `content-type`. */
  readonly rawBody?: string | Buffer;
}

export interface Route {
  readonly method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';
  /** `/api/:language/cart`: `:name` stands for one segment, a last `*` for all that follows. */
  readonly path: string;
  handle(call: Call, state: State): Reply | Promise<Reply>;
}

/** Fields of a form or a query; `a[b]=1` is a group, `a[]=1` a list. */
export interface Fields {
  [name: string]: string | Fields | (string | Fields)[];
}

/** The segments that the pattern names, or `undefined` where the path is another one. */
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

/** The text of a segment; `undefined` where it is empty or wrongly encoded. */
function decode(segment: string): string | undefined {
  try {
    return decodeURIComponent(segment) || undefined;
  } catch {
    return undefined;
  }
}
