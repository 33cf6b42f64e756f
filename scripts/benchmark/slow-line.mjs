import { execFileSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { request } from 'node:http';
import { createSecureServer } from 'node:http2';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** Headers of a connection, which HTTP/2 refuses. */
const HTTP_1_ONLY = ['connection', 'keep-alive', 'transfer-encoding'];

/**
 * Puts a line before a server: HTTP/2, as real hosts speak it, and `delay` milliseconds for each
 * request. The delay may change at any time.
 */
export async function slowLine(target) {
  const line = { url: '', delay: 0, close: () => server.close() };
  const server = createSecureServer(certificate(), async (req, res) => {
    await new Promise((resolve) => setTimeout(resolve, line.delay));
    const headers = Object.entries(req.headers).filter(([name]) => !name.startsWith(':'));
    const forwarded = request(
      target + req.url,
      { method: req.method, headers: Object.fromEntries(headers) },
      (answer) => {
        const kept = Object.entries(answer.headers).filter(([name]) => !HTTP_1_ONLY.includes(name));
        res.writeHead(answer.statusCode, Object.fromEntries(kept));
        answer.pipe(res);
      },
    );
    // The browser has closed the page.
    forwarded.on('error', () => res.destroy());
    req.pipe(forwarded);
  });
  await new Promise((resolve) => server.listen(0, '127.0.0.1', resolve));
  line.url = `https://127.0.0.1:${server.address().port}`;
  return line;
}

/** A certificate for this run: browsers speak HTTP/2 only with one. */
function certificate() {
  const folder = mkdtempSync(join(tmpdir(), 'benchmark-'));
  const [key, cert] = [join(folder, 'key.pem'), join(folder, 'cert.pem')];
  execFileSync(
    'openssl',
    [
      ...['req', '-x509', '-newkey', 'ec', '-pkeyopt', 'ec_paramgen_curve:prime256v1', '-nodes'],
      ...['-days', '2', '-subj', '/CN=127.0.0.1', '-keyout', key, '-out', cert],
    ],
    { stdio: 'ignore' },
  );
  const pair = { key: readFileSync(key), cert: readFileSync(cert) };
  rmSync(folder, { recursive: true });
  return pair;
}
