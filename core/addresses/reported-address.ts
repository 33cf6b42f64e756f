/** Pages with a token in their path, and the name of that parameter. */
const TOKEN_PAGES: Readonly<Record<string, string>> = {
  autologin: 'token',
  otp_redirect: 'otpToken',
  'simple-login': 'simpleLoginToken',
  newsletter_redirect: 'newsletterToken',
  'forgot-password': 'token',
  'smooth-register': 'token',
  'simple-register': 'simpleRegisterToken',
  'confirm-register': 'token',
  'partner-preview': 'token',
  teaser: 'teaserToken',
};

/** Pages below "autologin" without a token. */
const PLAIN_PAGES = 'first-connection-information|quiz-question|confirmation';

const names = Object.keys(TOKEN_PAGES).join('|');
const inPath = new RegExp(`/(${names})/(?!(?:${PLAIN_PAGES})(?![^/?#\\s]))[^/?#\\s]+`, 'g');
/** An address inside a query, such as a return address. */
const inQuery = new RegExp(
  `%2F(${names})%2F(?!(?:${PLAIN_PAGES})(?!\\w))(?:(?!%2F|%3F)[^&#\\s])+`,
  'gi',
);
const secrets = 'code|session_state|(?:\\w+_)?token|jwt|email';
const parameter = new RegExp(`([?&#])(${secrets})=[^&#\\s]+`, 'g');
const parameterInQuery = new RegExp(`(%3F|%26|%23)(${secrets})%3D(?:(?!%26|%23)[^&#\\s])+`, 'gi');

/**
 * Replaces tokens and e-mail addresses in a URL or text, for trackers and error reports. Each
 * becomes the name of its parameter.
 */
export function reportedAddress(address: string): string {
  return address
    .replace(inPath, (_, page: string) => `/${page}/:${TOKEN_PAGES[page]}`)
    .replace(inQuery, (_, page: string) => `%2F${page}%2F:${TOKEN_PAGES[page.toLowerCase()]}`)
    .replace(parameter, '$1$2=:$2')
    .replace(parameterInQuery, '$1$2%3D:$2');
}
