// Turns src/index.html into the page of one deployment: its values, and the policy they call for.
import { createHash } from 'node:crypto';

/** What the browser may do with the origin of each address. An address not listed here is refused. */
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
  // Its squares, and what browsers draw maps from
  mapProviderUrl: ['img-src', 'connect-src'],
};

/** Values that a deployment may leave out. */
const optional = ['storedDefaultLangCode', 'mapId', 'misc'];

/** Where outside services may have further hosts of their own. */
const extensible = ['script-src', 'style-src', 'img-src', 'font-src', 'connect-src', 'frame-src'];

const block = /(<script type="application\/json" id="deployment">)([\s\S]*?)(<\/script>)/;

/** The values that a page carries. */
export function valuesOf(page) {
  const found = block.exec(page);
  if (!found) {
    throw new Error('index.html holds no deployment block.');
  }
  return JSON.parse(found[2]);
}

/** Gives the page the values in place of its own defaults, and its content security policy. */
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
  // `<` is written as its escape, so that no value can end the block.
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

/** The page's own few lines of script. The policy knows them by their checksums, and lets no other in. */
function inlineScripts(page) {
  const scripts = page.matchAll(/<script type="module">([\s\S]*?)<\/script>/g);
  return Array.from(
    scripts,
    ([, script]) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`,
  );
}

/** What the page for old browsers has to know: by host, where the programme answers in each language. */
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
    // The framework adds the styles of components to the page as they are first shown.
    'style-src': ["'self'", "'unsafe-inline'"],
    // Texts of the programme may carry their pictures with them.
    'img-src': ["'self'", 'data:'],
    'font-src': ["'self'"],
    'connect-src': ["'self'"],
    // The players that the site lets into a frame: see core/shell/trusted.pipes.ts.
    'frame-src': [
      "'self'",
      'https://www.youtube.com',
      'https://www.youtube-nocookie.com',
      'https://player.vimeo.com',
    ],
    'worker-src': ["'self'"],
    'object-src': ["'none'"],
    'base-uri': ["'self'"],
    // The site sends every form itself: one that leads elsewhere is not its own.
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
      // A wildcard or a keyword would open the page to more than one host.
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
