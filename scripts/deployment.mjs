// Writes the values of a deployment and the matching content security policy into src/index.html.
import { createHash } from 'node:crypto';

/** Directives of the content security policy that need the origin of each address. Other addresses are refused. */
const uses = {
  apiUrl: ['connect-src'],
  trackerUrl: ['connect-src'],
  assetsPublicUrl: ['connect-src', 'img-src'],
  partnerAreaUrl: [], // a link, like the next two
  publicSiteUrl: [],
  documentsUrl: [],
  bugherdUrl: ['script-src', 'connect-src', 'img-src', 'frame-src'],
  reCaptchaUrl: ['script-src', 'connect-src', 'frame-src'],
  tagManagerUrl: ['script-src', 'connect-src', 'img-src'],
  hotjarUrl: ['script-src', 'connect-src', 'img-src', 'frame-src'],
  facebookPixelUrl: ['script-src', 'connect-src', 'img-src'],
  mopinionUrl: ['script-src', 'connect-src', 'img-src', 'frame-src'],
  matomoUrl: ['script-src', 'connect-src', 'img-src'],
  googlePlaceUrl: ['script-src', 'connect-src'],
  // Tiles, and the data for maps that the browser draws
  mapProviderUrl: ['img-src', 'connect-src'],
};

/** Values that a deployment may leave out. */
const optional = ['storedDefaultLangCode', 'mapId', 'misc'];

/** Directives that `outsideSources` may extend. */
const extensible = ['script-src', 'style-src', 'img-src', 'font-src', 'connect-src', 'frame-src'];

const block = /(<script type="application\/json" id="deployment">)([\s\S]*?)(<\/script>)/;

/** Reads the deployment values of a page. */
export function valuesOf(page) {
  const found = block.exec(page);
  if (!found) {
    throw new Error('index.html holds no deployment block.');
  }
  return JSON.parse(found[2]);
}

/** Replaces the page's default values, and adds the content security policy. */
export function deployedIndex(page, values) {
  const defaults = valuesOf(page);
  const deployed = values ?? defaults;
  const missing = Object.keys(defaults).filter((name) => !(name in deployed));
  const unknown = Object.keys(deployed).filter(
    (name) => !(name in defaults) && !optional.includes(name),
  );
  if (missing.length || unknown.length) {
    throw new Error(`Deployment values: missing [${missing}], unknown [${unknown}].`);
  }
  // Escapes `<`, so that no value can close the script element.
  const json = JSON.stringify(deployed).replaceAll('<', '\\u003c');
  const policy = contentSecurityPolicy(deployed, inlineScripts(page));
  return page
    .replace(block, (_, open, __, close) => open + json + close)
    .replace(
      '<meta charset="utf-8" />',
      (charset) =>
        `${charset}\n    <meta http-equiv="Content-Security-Policy" content="${policy}" />`,
    );
}

/** Checksums of the page's inline scripts, which the policy allows. */
function inlineScripts(page) {
  const scripts = page.matchAll(/<script(?: type="module")?>([\s\S]*?)<\/script>/g);
  return Array.from(
    scripts,
    ([, script]) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`,
  );
}

/** For the page that old browsers get: API address and keys by host name. */
export function environmentsOf({ apiUrl, settings }) {
  const hosts = new Map();
  for (const { hostname, locale, apiKey } of settings) {
    const keys = hosts.get(hostname) ?? {};
    hosts.set(hostname, keys);
    keys[locale] ??= apiKey;
  }
  return Array.from(hosts, ([hostname, keys]) => ({ hostname, apiUrl, keys }));
}

export function contentSecurityPolicy(values, scripts = []) {
  const policy = {
    'default-src': ["'self'"],
    'script-src': ["'self'", ...scripts],
    // Angular adds component styles at runtime.
    'style-src': ["'self'", "'unsafe-inline'"],
    // Partners' pictures may come from any host; the programme's texts may contain inline ones.
    'img-src': ["'self'", 'data:', 'https:'],
    'font-src': ["'self'"],
    'connect-src': ["'self'"],
    // Video players allowed in core/shell/trusted.pipes.ts.
    'frame-src': [
      "'self'",
      'https://www.youtube.com',
      'https://www.youtube-nocookie.com',
      'https://player.vimeo.com',
    ],
    'worker-src': ["'self'"],
    'object-src': ["'none'"],
    'base-uri': ["'self'"],
    // The site submits no form to another origin.
    'form-action': ["'self'"],
  };
  const allow = (directive, origin) => {
    if (!policy[directive].includes(origin)) {
      policy[directive].push(origin);
    }
  };
  for (const [name, value] of Object.entries(values)) {
    if (typeof value !== 'string' || !/^[a-z]+:/i.test(value)) {
      continue; // not an address, or one of the site itself
    }
    if (!uses[name]) {
      throw new Error(`scripts/deployment.mjs does not say what "${name}" is used for.`);
    }
    uses[name].forEach((directive) => allow(directive, new URL(value).origin));
  }
  for (const [directive, origins] of Object.entries(values.outsideSources)) {
    for (const origin of origins) {
      // Refuses wildcards and keywords, which would allow more than one host.
      if (!extensible.includes(directive) || !/^https:\/\/[\w.-]+(:\d+)?$/.test(origin)) {
        throw new Error(`"outsideSources" cannot add "${origin}" to "${directive}".`);
      }
      allow(directive, origin);
    }
  }
  return Object.entries(policy)
    .map(([directive, sources]) => `${directive} ${sources.join(' ')}`)
    .join('; ');
}
