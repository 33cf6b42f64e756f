/*
 * Builds the articles that a place sells from its catalogue: cinema tickets, park tickets, or ski
 * passes with a card reload and an insurance. The articles are not stored: articlesOf makes them
 * anew on each call, and articleById does so for all places before it searches. Articles must
 * therefore be compared by id, not by reference, and the ids have to come out the same each time.
 * The weeks of the ski reload follow the current date, and weeklyOffer picks one of them by its
 * exact start and end.
 */
import { DatedOffer } from './dated-offers';
import { Day, dayIn } from './days';
import { Place, places } from './places';

type Words = Readonly<Record<'fr' | 'nl', string>>;

/** An article of the ticket shop. Amounts in cents. */
export interface Article {
  readonly id: string;
  readonly place: Place;
  readonly kind: 'EBILLET_VENSA' | 'EBILLET_CINEMA' | 'SKIPASS' | 'RECHARGEMENT' | 'ASSURANCE';
  readonly name: Words;
  readonly detail: Words;
  /**
   * The amount before the discount; price is the lower one, for example 1150 against 890.
   */
  readonly value: number;
  readonly price: number;
  /** False for articles that are sent by post. */
  readonly eTicket: boolean;
  /**
   * Youngest and oldest age, both included: [3, 11] goes with “De 3 à 11 ans”.
   */
  readonly ages?: readonly [number, number];
  /** Number of days of a ski pass. */
  readonly days?: number;
  /**
   * Id of an entry in domains; set on ski passes.
   */
  readonly domain?: number;
  /** Prices by week, for a ski card that can be loaded again. */
  readonly weeks?: readonly { readonly start: Day; readonly end: Day; readonly price: number }[];
}

/** Sections of a ski area. */
export const domains: readonly { readonly id: number; readonly value: Words }[] = [
  { id: 1, value: { fr: 'Tout le domaine', nl: 'Het hele gebied' } },
  { id: 2, value: { fr: 'Versant du village', nl: 'Dorpshelling' } },
];

/**
 * Number drops the leading zeros: a place id ending in 000000000007 with number 21 gives “721”.
 * Numbers must be unique within a place.
 */
const articleId = (place: Place, number: number) => `${Number(place.id.slice(-12))}${number}`;

function cinemaArticles(place: Place): Article[] {
  const one = { place, kind: 'EBILLET_CINEMA', eTicket: true } as const;
  return [
    {
      ...one,
      id: articleId(place, 1),
      name: { fr: `${place.name}, une séance`, nl: `${place.name}, één voorstelling` },
      detail: { fr: 'Tous les jours, 3D en supplément', nl: 'Elke dag, 3D met toeslag' },
      value: 1150,
      price: 890,
    },
    {
      ...one,
      id: articleId(place, 2),
      name: { fr: `${place.name}, carnet de 10`, nl: `${place.name}, tienbeurtenkaart` },
      detail: { fr: 'Envoyé à la maison, valable un an', nl: 'Thuis bezorgd, een jaar geldig' },
      value: 9900,
      price: 7900,
      eTicket: false,
    },
  ];
}

function parkArticles(place: Place): Article[] {
  const one = { place, kind: 'EBILLET_VENSA', eTicket: true } as const;
  return [
    {
      ...one,
      id: articleId(place, 1),
      name: { fr: `${place.name}, adulte`, nl: `${place.name}, volwassene` },
      detail: { fr: 'À partir de 12 ans', nl: 'Vanaf 12 jaar' },
      value: 2650,
      price: 2190,
      ages: [12, 99],
    },
    {
      ...one,
      id: articleId(place, 2),
      name: { fr: `${place.name}, enfant`, nl: `${place.name}, kind` },
      detail: { fr: 'De 3 à 11 ans', nl: 'Van 3 tot 11 jaar' },
      value: 1900,
      price: 1590,
      ages: [3, 11],
    },
  ];
}

function skiArticles(place: Place): Article[] {
  // getUTCDay counts from Sunday as 0 to Saturday as 6, so the offset is 3 on a Wednesday, 0 on a
  // Saturday and 6 on a Sunday.
  const saturday = dayIn(6 - new Date().getUTCDay());
  // Three weeks in a row, each from Saturday to the Friday after it, at 18900, 20400 and 21900
  // cents. The first equals the price of the reload article below.
  const weeks = [0, 7, 14].map((days, index) => ({
    start: dayIn(days, saturday),
    end: dayIn(days + 6, saturday),
    price: 18900 + index * 1500,
  }));
  // Three lengths times two domains give the numbers 11 to 16, clear of 20 and 21 used below; a
  // fourth length would still fit, a fifth would reach 20. Three days in domain 1 have a value of
  // 14700 and a price of 13230, and both domains come to 10% off.
  const passes = [1, 3, 6].flatMap((days, index) =>
    domains.map(({ id, value }): Article => ({
      id: articleId(place, 10 + index * 2 + id),
      place,
      kind: 'SKIPASS',
      name: {
        fr: `Forfait ${days} ${days > 1 ? 'jours' : 'jour'}, ${value.fr.toLowerCase()}`,
        nl: `Skipas ${days} ${days > 1 ? 'dagen' : 'dag'}, ${value.nl.toLowerCase()}`,
      },
      detail: { fr: 'Carte mains libres comprise', nl: 'Handenvrije kaart inbegrepen' },
      value: days * (id === 1 ? 4900 : 3600),
      price: days * (id === 1 ? 4410 : 3240),
      eTicket: false,
      days,
      domain: id,
      ages: [5, 99],
    })),
  );
  return [
    ...passes,
    {
      id: articleId(place, 20),
      place,
      kind: 'RECHARGEMENT',
      name: { fr: 'Recharger une carte, 6 jours', nl: 'Een kaart herladen, 6 dagen' },
      detail: { fr: 'Prêt à la première remontée', nl: 'Klaar bij de eerste lift' },
      value: 22500,
      price: 18900,
      eTicket: true,
      days: 6,
      weeks,
    },
    {
      id: articleId(place, 21),
      place,
      kind: 'ASSURANCE',
      name: { fr: 'Assurance des pistes, par jour', nl: 'Pisteverzekering, per dag' },
      detail: { fr: 'Secours et transport', nl: 'Hulp en vervoer' },
      value: 350,
      price: 300,
      eTicket: false,
    },
  ];
}

/** Ski passes cost the same all season. */
export const hasDayPrices = ({ dynamic, catalogue }: Place): boolean =>
  Boolean(dynamic) && catalogue !== 'SKI';

/** The price of a ski card for one of its weeks. */
export function weeklyOffer(
  { value, weeks }: Article,
  start: Day,
  end: Day | undefined,
): DatedOffer | undefined {
  // Both days must match, so a missing end or a period inside a week finds nothing, as does an
  // article without weeks.
  const week = weeks?.find((one) => one.start === start && one.end === end);
  // The price is that of the week; the value stays that of the article.
  return week && { value, ...week };
}

/**
 * A new catalogue needs its builder here, as articlesOf calls the entry without a check.
 */
const articlesFor = { CINE: cinemaArticles, PARC: parkArticles, SKI: skiArticles };

export const articlesOf = (place: Place): Article[] => articlesFor[place.catalogue](place);

export const articleById = (id: string | undefined): Article | undefined =>
  places.flatMap(articlesOf).find((article) => article.id === id);
