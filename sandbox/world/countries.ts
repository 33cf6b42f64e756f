/** Countries of delivery. */
const countries = {
  BE: { en: 'Belgium', fr: 'Belgique', nl: 'België', zipcode: /^\d{4}$/ },
  FR: { en: 'France', fr: 'France', nl: 'Frankrijk', zipcode: /^\d{5}$/ },
  LU: { en: 'Luxembourg', fr: 'Luxembourg', nl: 'Luxemburg', zipcode: /^\d{4}$/ },
  NL: { en: 'Netherlands', fr: 'Pays-Bas', nl: 'Nederland', zipcode: /^\d{4} ?[a-z]{2}$/i },
} as const;

/**
 * Follows the keys of the table, so a new entry there widens this type and what `readCountry`
 * accepts.
 */
export type Country = keyof typeof countries;

export const country = (code: Country) => countries[code];

/** Finds a country by code, or by name in any language. */
export function readCountry(text: string | undefined): Country | undefined {
  // Stays undefined without a text, which equals no name, so the result is undefined too.
  const wanted = text?.trim().toLowerCase();
  // Both sides are in lower case: " België " and "be" both give BE.
  return (Object.keys(countries) as Country[]).find((code) => {
    const { en, fr, nl } = countries[code];
    return [code, en, fr, nl].some((name) => name.toLowerCase() === wanted);
  });
}
