/*
 * Reads a whole built site into memory once and returns a request handler that answers from there.
 * Each file is stored with its type, cache rule and etag, worked out while loading. A request is
 * matched to a file or to index.html, then refused, answered with 304, or sent compressed or
 * plain. Compressed copies are made on demand and kept with the file. A later build is seen only
 * by calling serveSite again.
 */
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, relative, sep } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, gzip } from 'node:zlib';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.webmanifest': 'application/manifest+json',
  '.txt': 'text/plain; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.ico': 'image/x-icon',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};
/**
 * The svg alternative is needed because image/svg+xml starts with neither prefix. Unknown
 * extensions become application/octet-stream and so count as compressible; png and woff2 do not.
 */
const compressible = /^(text|application)\/|svg/;

/** Names with a checksum of the content never change their content. */
const hashed = /-[\w-]{8}\.(js|css|woff2)$/;

/** The smallest result first. */
const encoders = { br: promisify(brotliCompress), gzip: promisify(gzip) };
type Encoding = keyof typeof encoders;

interface SiteFile {
  readonly content: Buffer;
  readonly headers: Record<string, string>;
  /** Filled at the first request for an encoding; absent for formats that are compressed already. */
  readonly encoded?: Partial<Record<Encoding, Promise<Buffer>>>;
}

/** Serves the built site as a real host should: compressed, with cache headers and the content security policy. */
export function serveSite(folder: string): (req: IncomingMessage, res: ServerResponse) => void {
  // Serving from this map alone rules out path traversal.
  const files = new Map<string, SiteFile>();
  for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
    if (entry.isFile()) {
      const path = join(entry.parentPath, entry.name);
      // Keys are written like URL paths whatever the system's separator: assets\main.js under the
      // folder becomes /assets/main.js.
      files.set(`/${relative(folder, path).split(sep).join('/')}`, readFile(path));
    }
  }
  const index = files.get('/index.html');
  if (!index) {
    throw new Error(`No built site in ${folder}: run "npm run build" first.`);
  }
  // The pattern needs http-equiv directly before content, both in double quotes. Without a match
  // the policy is undefined and filter(Boolean) drops it, leaving frame-ancestors alone.
  const policy = /http-equiv="Content-Security-Policy" content="([^"]+)"/.exec(
    index.content.toString(),
  )?.[1];
  // Browsers ignore frame-ancestors in a meta tag, so it has to be added in the header.
  const security = {
    'content-security-policy': [policy, "frame-ancestors 'self'"].filter(Boolean).join('; '),
    'x-content-type-options': 'nosniff',
    'referrer-policy': 'strict-origin',
    'cross-origin-opener-policy': 'same-origin',
  };

  return (req, res) => {
    const path = (req.url ?? '/').split('?')[0];
    // The browser routes page addresses itself, so each gets index.html.
    const file = files.get(path) ?? (req.headers.accept?.includes('text/html') ? index : undefined);
    // An unknown path gives 404 whatever the method; 405 is for a path that has a file, or falls
    // back to index.html.
    if (!file || (req.method !== 'GET' && req.method !== 'HEAD')) {
      res.writeHead(file ? 405 : 404, security).end();
      return;
    }
    const headers = { ...security, ...file.headers };
    const accepted = req.headers['accept-encoding'] ?? '';
    const encoding = (['br', 'gzip'] as const).find((name) => accepted.includes(name));
    if (req.headers['if-none-match'] === file.headers['etag']) {
      res.writeHead(304, headers).end();
    } else if (file.encoded && encoding) {
      // The promise is stored, not its result, so requests that arrive during compression share
      // the same work.
      file.encoded[encoding] ??= encoders[encoding](file.content);
      file.encoded[encoding].then((content) =>
        res.writeHead(200, { ...headers, 'content-encoding': encoding }).end(content),
      );
    } else {
      res.writeHead(200, headers).end(file.content);
    }
  };
}

/**
 * A name such as main-ABCD1234.js may be cached for 31536000 seconds, which is 365 days. Others
 * get no-cache: the browser may keep them but must ask again, and the etag lets the answer be a
 * bare 304.
 */
function readFile(path: string): SiteFile {
  const content = readFileSync(path);
  const type = types[extname(path)] ?? 'application/octet-stream';
  return {
    content,
    encoded: compressible.test(type) ? {} : undefined,
    headers: {
      'content-type': type,
      'cache-control': hashed.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache',
      etag: `"${createHash('sha1').update(content).digest('base64url')}"`,
      vary: 'accept-encoding',
    },
  };
}
