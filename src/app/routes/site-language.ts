/**
 * Languages of this client. Both have the same addresses; the route files name the differences in
 * guards and data.
 */
export type SiteLanguage = 'fr' | 'nl';
