/**
 * Holds the fixed list of charities and the shape of its entries. The page maps over the list in
 * the order written, so moving an entry moves its card. Each name doubles as the key for looking
 * up the site's addresses, so a renamed entry loses its link unless the deployment values are
 * renamed with it. The Dutch logo is optional, and one entry has it.
 */
export interface Charity {
  /** For the tracker's events, and the key of the charity's site in the deployment values */
  readonly name: string;
  /** By language, with French as the fallback */
  readonly logo: { readonly fr: string; readonly nl?: string };
  /** Key of a text with markup */
  readonly description: string;
}

/**
 * Common start of the logo paths, without a closing hyphen: each entry adds its own, as in
 * '/assets/img/logo_charity-data.jpg'.
 */
const LOGOS = '/assets/img/logo_charity';

/** In display order. */
export const charities: readonly Charity[] = [
  {
    name: 'toekomst',
    logo: { fr: `${LOGOS}-data.jpg` },
    description: 'ZELBO.charity-corner.wrapperDescription.description02',
  },
  {
    name: 'sauveteur-mer',
    logo: { fr: `${LOGOS}-ikwv.jpg` },
    description: 'ZELBO.charity-corner.wrapperDescription.description07',
  },
  {
    name: 'goodplanet',
    logo: { fr: `${LOGOS}-goodplanet.jpg` },
    description: 'ZELBO.charity-corner.wrapperDescription.description01',
  },
  {
    name: 'fondation-cancer',
    logo: { fr: `${LOGOS}-fcc.jpg`, nl: `${LOGOS}-fcc-nl.jpg` },
    description: 'ZELBO.charity-corner.wrapperDescription.description06',
  },
  {
    name: 'please-standup-move',
    logo: { fr: `${LOGOS}-pleasestand.jpg` },
    description: 'ZELBO.charity-corner.wrapperDescription.description11',
  },
  {
    name: 'olympic',
    logo: { fr: `${LOGOS}-sobelgium.jpg` },
    description: 'ZELBO.charity-corner.wrapperDescription.description04',
  },
  {
    name: 'oscar',
    logo: { fr: `${LOGOS}-oscare.jpg` },
    description: 'ZELBO.charity-corner.wrapperDescription.description08',
  },
  {
    name: 'one-101-one',
    logo: { fr: `${LOGOS}-one101one.jpg` },
    description: 'ZELBO.charity-corner.wrapperDescription.description09',
  },
  {
    name: 'enecoclean-beach-cup',
    logo: { fr: `${LOGOS}-enecoclean.jpg` },
    description: 'ZELBO.charity-corner.wrapperDescription.description10',
  },
];
