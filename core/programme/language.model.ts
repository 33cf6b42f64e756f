/** An interface language. `culture` is written as its source writes it ("fr-FR" here, "fr_FR" in the deployment). */
export interface Language {
  code: string;
  name: string;
  culture: string;
}

/** Every language the platform knows. A code is only ever resolved against this list. */
export const LANG_LIST: readonly Language[] = [
  { code: 'fr', name: 'Français', culture: 'fr-FR' },
  { code: 'nl', name: 'Nederlands', culture: 'nl-NL' },
];
