/** Partners write their site as "www.acme.example", which a link would take for a page of this site. */
export const webAddress = (text: string): string =>
  text.trim().replace(/^(\/\/)?(?=[^\s/:?#@.]+(\.[^\s/:?#@.]+)+([/:?#]|$))/, 'https://');
