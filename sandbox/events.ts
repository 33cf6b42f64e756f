/*
 * Describes the event pages as plain data: titles and subtitles in French and Dutch, and below
 * them the partners lists that a page groups. The lists sit inside their page, and one flat array
 * built from the same objects serves code that needs a list without its page.
 */
import { PartnersList } from './categories';

/** A page with several partners lists. */
export interface EventPage {
  readonly code: string;
  readonly fr: { readonly title: string; readonly subtitle: string };
  readonly nl: { readonly title: string; readonly subtitle: string };
  readonly lists: readonly PartnersList[];
}

export const events: readonly EventPage[] = [
  {
    code: 'hiver',
    fr: { title: 'L’hiver au chaud', subtitle: 'Sortir, se blottir, offrir' },
    nl: { title: 'Een warme winter', subtitle: 'Uitgaan, wegkruipen, geven' },
    lists: [
      {
        id: 901,
        fr: 'Un week-end d’hiver',
        nl: 'Een winterweekend',
        picks: [521, 522, 523, 525, 571],
      },
      {
        id: 902,
        fr: 'Au coin du feu',
        nl: 'Bij de haard',
        picks: [501, 508, 516, 563, 566, 572, 578],
      },
      {
        id: 903,
        fr: 'Cadeaux à croquer',
        nl: 'Geschenken om op te eten',
        picks: [543, 544, 547, 548],
      },
    ],
  },
  {
    // With a single list, the site opens the list itself.
    code: 'fete_des_meres',
    fr: { title: 'Fête des mères', subtitle: 'Dites-le avec autre chose que des fleurs' },
    nl: { title: 'Moederdag', subtitle: 'Zeg het eens zonder bloemen' },
    lists: [
      {
        id: 911,
        fr: 'Été comme hiver, pour elle',
        nl: 'Voor haar, zomer en winter',
        picks: [504, 511, 515, 518, 543, 571, 575],
      },
    ],
  },
];

/**
 * Worked out once, when the module loads, in page order: 901, 902, 903, then 911. A list added to
 * a page later at run time would not appear here. The ids differ across pages, so an id still
 * points to one list after flattening.
 */
export const eventLists: readonly PartnersList[] = events.flatMap(({ lists }) => lists);
