/*
 * Builds the link columns of the footer as plain data, once for standard programmes and once for
 * health-care ones. Both variants come from the same small builders and differ in the programme
 * link and in the shape of the contact column. Site addresses come from the caller, and names are
 * translation keys. The open state of a nested group is a signal inside the data itself, so
 * whoever holds the result also holds that state.
 */
import { signal } from '@angular/core';
import type { FooterLink, FooterLinkGroup } from '@core/shell/footer.model';
import type { ClientSites } from '@core/programme/environment';

/** Contact link of visitors */
export const loggedOutContactLink: FooterLink = {
  name: 'ZELBO.footer.links.bremo_contactform',
  type: 'route',
  route: 'contact',
};

/** Footer links of most programmes, and those of health-care programmes. */
export function footerLinkGroups(sites: ClientSites) {
  // The address is completed by a path for each language: French and Dutch have their own, as the
  // two sites name their pages differently.
  const programme: FooterLink = {
    name: 'ZELBO.footer.links.bremo_program',
    type: 'href',
    href: sites.corporate,
    localizedUri: {
      fr: 'particuliers/mybremo-fidelity',
      nl: 'particulieren/mybremo-fidelity',
    },
  };
  // Has the same name as the standard programme link but another site, and no path per language.
  const healthCareProgramme: FooterLink = {
    name: 'ZELBO.footer.links.bremo_program',
    type: 'href',
    href: sites.healthCare,
  };

  // The first column is the same in both variants except for its first link, which is passed in.
  const linkGroup1 = (first: FooterLink): FooterLinkGroup => ({
    name: 'ZELBO.footer.titles.my_bremo_fidelity',
    panelClass: 'col-sm-3',
    links: [
      first,
      {
        name: 'ZELBO.footer.links.bremo_sitecorpo',
        type: 'href',
        href: sites.corporate,
        localizedUri: { fr: 'particuliers', nl: 'particulieren' },
      },
      {
        name: 'ZELBO.footer.links.bremo_charitycorner',
        type: 'route',
        route: 'charity-corner',
      },
      { name: 'ZELBO.footer.links.bremo_sitecom', type: 'href', href: sites.group },
      { name: 'ZELBO.footer.links.bremo_sitebank', type: 'href', href: sites.bank },
    ],
  });

  // One object serves both variants, so they also share the signal that tells whether the cookie
  // group is open. The callback is given as the name of a method: `onOpenModalCookies` must exist
  // in the footer component, and renaming it there means changing the string here.
  const linkGroup2: FooterLinkGroup = {
    name: 'ZELBO.footer.titles.info_important',
    panelClass: 'col-sm-3',
    links: [
      {
        name: 'ZELBO.footer.links.vie_privee',
        type: 'href',
        href: sites.corporate,
        localizedUri: {
          fr: 'vie-privee-gestion-des-cookies/clause-vie-privee',
          nl: 'privacy-cookiebeleid/privacy-clausule',
        },
      },
      {
        name: 'ZELBO.footer.links.juridique_information',
        type: 'href',
        href: sites.corporate,
        localizedUri: {
          fr: 'informations-juridiques/conditions-generales-assurances-et-fiches-produits?intid=footer-legal_info',
          nl: 'juridische-info/algemene-voorwaarden-en-productfiches',
        },
      },
      { name: 'ZELBO.footer.links.bremo_legalmention', type: 'route', route: 'legal' },
      { name: 'ZELBO.footer.links.bremo_cgu', type: 'route', route: 'terms-and-conditions' },
      {
        name: 'ZELBO.footer.links.bremo_cookies',
        type: 'group',
        subLinksOpened: signal(false),
        subLinks: [
          {
            name: 'ZELBO.footer.links.bremo_cookiesprefs',
            type: 'callback',
            callback: 'onOpenModalCookies',
          },
          { name: 'ZELBO.footer.links.bremo_cookiesgestion', type: 'route', route: 'cookies' },
        ],
      },
    ],
  };

  // Used at two levels: inside the contact group of standard programmes, and directly in the
  // column of health-care programmes.
  const contactForm: FooterLink = {
    name: 'ZELBO.footer.links.bremo_contactsuggest',
    type: 'route',
    route: 'contact',
  };
  const faq: FooterLink = { name: 'ZELBO.footer.links.bremo_faq', type: 'route', route: 'faq' };
  // Wraps the given links in the contact column, so the two variants can pass lists of different
  // shape.
  const linkGroup3 = (links: FooterLink[]): FooterLinkGroup => ({
    name: 'ZELBO.footer.titles.contact_us',
    panelClass: 'col-sm-3',
    links,
  });

  // Each call creates new signals, so groups start closed and two results do not influence each
  // other. The part `contact` in the name of the contact group matters: on phones the footer looks
  // for it to show visitors a single link instead of the sub-links. The cookie group must not
  // contain it, or visitors would lose their cookie links there.
  return {
    standard: [
      linkGroup1(programme),
      linkGroup2,
      linkGroup3([
        {
          name: 'ZELBO.footer.links.bremo_contactform',
          type: 'group',
          subLinksOpened: signal(false),
          subLinks: [
            contactForm,
            { name: 'ZELBO.footer.links.bremo_contactcode', type: 'route', route: 'ask-card' },
          ],
        },
        faq,
      ]),
    ],
    healthCare: [linkGroup1(healthCareProgramme), linkGroup2, linkGroup3([contactForm, faq])],
  };
}
