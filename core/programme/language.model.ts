/** A language of the site. `culture` is "fr-FR" here, but "fr_FR" in the deployment values. */
export interface Language {
  code: string;
  name: string;
  culture: string;
}

/** All supported languages. Codes are resolved only against this list. */
export const LANG_LIST: readonly Language[] = [
  { code: 'fr', name: 'Français', culture: 'fr-FR' },
  { code: 'nl', name: 'Nederlands', culture: 'nl-NL' },
];
