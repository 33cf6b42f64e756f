/**
 * The languages whose pages this client serves. Their addresses are the same; where guards or data
 * differ, the routes of the area say so.
 */
export type SiteLanguage = 'fr' | 'nl';
