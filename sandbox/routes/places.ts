/*
 * Serves the ticket shop: its places, the filters of a search, and the articles of a place with
 * fixed or dated prices. Handlers find the place first, narrow its articles by age, days, domain
 * or dates, and shape what remains with placeRecord and articleRecord. Nothing here changes state.
 * An unknown place gets one shared refusal, but a search that matches nothing gets an empty list.
 */
import { memberApi, refusal } from '../api';
import { field } from '../form';
import { Programme } from '../programmes';
import { Route } from '../route';
import { discount, euros } from '../world/amounts';
import { Article, articlesOf, domains, hasDayPrices } from '../world/articles';
import { DatedOffer, datedOffer, isFor, openPeriods, readAges } from '../world/dated-offers';
import { dayIn, moment, readDay } from '../world/days';
import { drawingUrl } from '../world/drawing';
import { familyById } from '../world/families';
import { Place, placeById, places } from '../world/places';

/**
 * The opening date of an open place is the start of the first open period, and that of a closed
 * place the start of the second, so openPeriods must return at least two. sort_index is the
 * position in places, which makes the order of that list meaningful to the site.
 */
const placeRecord = (place: Place, { language }: Programme) => {
  const articles = articlesOf(place);
  return {
    id: place.id,
    name: place.name,
    description: place.description[language],
    logo: drawingUrl(place.drawing, Number(place.id.slice(-3))),
    type: place.catalogue,
    has_dynamic_prices: place.dynamic ?? false,
    url_plan: drawingUrl('plan'),
    url_informations: '/sandbox/outside/before-your-visit',
    url_reservations: '',
    opened: !place.closed,
    opening_date: openPeriods()[place.closed ? 1 : 0].start,
    opening_informations: '',
    nb_articles: articles.length,
    best_reduction: Math.round(Math.max(...articles.map((one) => discount(one.value, one.price)))),
    sort_index: places.indexOf(place),
    location: {
      short_description: place.city,
      latitude: place.latitude,
      longitude: place.longitude,
    },
    ...(place.endsIn === undefined
      ? {}
      : { place_location: { expire_at: `${dayIn(place.endsIn)} 23:59:59` } }),
  };
};

/** An article on its place's page and in the cart. */
export function articleRecord(article: Article, { language }: Programme, offer?: DatedOffer) {
  // A dated offer replaces both value and price, so every amount and the discount below follow the
  // offer. Week price ids derive from the article id: the second week of article 12 gets 12 * 10 +
  // 1 + 1 = 122, which stays distinct for up to ten weeks per article.
  const { value, price } = offer ?? article;
  return {
    article_id: article.id,
    article_code: `A-${article.id}`,
    article_name: article.name[language],
    article_detail: article.detail[language],
    article_desc: `<p>${article.detail[language]}.</p>`,
    article_type: article.place.catalogue,
    article_eb_type: article.kind,
    article_is_eb: article.eTicket,
    article_is_os: false,
    article_state: true,
    article_retail_price: euros(value),
    article_quvo_price: euros(price),
    article_discount_value: euros(value - price),
    article_discount_rate: discount(value, price),
    firstname_required: article.kind === 'SKIPASS',
    lastname_required: article.kind === 'SKIPASS',
    birthdate_required: article.kind === 'SKIPASS',
    session_start_required: article.kind === 'SKIPASS',
    insurance_required: false,
    start_at: offer?.start ?? null,
    end_at: offer?.end ?? null,
    is_available_date: true,
    nb_days: article.days ?? 1,
    age_min: article.ages?.[0] ?? 0,
    age_max: article.ages?.[1] ?? 99,
    vat: 6,
    prices: (article.weeks ?? []).map((week, index) => ({
      id: Number(article.id) * 10 + index + 1,
      article_id: article.id,
      price_ttc: euros(week.price),
      start_at: `${week.start} 00:00:00`,
      end_at: `${week.end} 23:59:59`,
    })),
    ...(offer
      ? {
          offer: {
            prix_public: euros(value),
            remise: euros(value - price),
            prix_ttc: euros(price),
          },
        }
      : {}),
  };
}

const longestStay = { fr: ['jour', 'jours'], nl: ['dag', 'dagen'] };

/** The place or dated family of a search: families of the main shop with prices by day count as places. */
function filterBounds(id: string, { language }: Programme) {
  const place = placeById(id);
  // An id that is no place is tried as a family number, and accepted only if that family has
  // dynamic prices. Undefined makes the route refuse.
  if (!place && !familyById(Number(id))?.dynamic) {
    return undefined;
  }
  // A family has no place, so it is treated like any place outside the ski catalogue: ages from 0,
  // no domains and a single choice of one day.
  const isSki = place?.catalogue === 'SKI';
  // For ski in French, the choices read "6 jours", "1 jour" and "3 jours", in that order.
  const [one, many] = longestStay[language];
  return {
    ageRange: isSki ? { ageMin: 5, ageMax: 99 } : { ageMin: 0, ageMax: 99 },
    domains: isSki
      ? domains.map((domain) => ({ id: domain.id, value: domain.value[language] }))
      : [],
    openRanges: openPeriods().map(({ start, end }) => ({ start: moment(start), end: moment(end) })),
    reloadDays: (isSki ? [6, 1, 3] : [1]).map((days) => ({
      id: days,
      value: `${days} ${days > 1 ? many : one}`,
    })),
  };
}

/**
 * One object shared by several routes, so no handler may modify it.
 */
const unknownPlace = refusal(404, 'vensa.error.unknown_place');

/** Places and articles of the ticket shop, without envelopes. */
export const routes: Route[] = [
  memberApi('GET', '/:language/:key/vensa/articles/catalog/:catalogue', (call) => ({
    body: places
      .filter(({ catalogue }) => catalogue === call.params['catalogue'])
      .map((place) => placeRecord(place, call.programme)),
  })),
  memberApi('GET', '/:language/:key/vensa/places/:id', ({ params, programme }) => {
    const place = placeById(params['id']);
    return place ? { body: placeRecord(place, programme) } : unknownPlace;
  }),
  memberApi('GET', '/:language/:key/vensa/places/:id/filters', ({ params, programme }) => {
    const bounds = filterBounds(params['id'], programme);
    return bounds ? { body: bounds } : unknownPlace;
  }),
  memberApi('GET', '/:language/:key/vensa/articles/place/:id', ({ params, query, programme }) => {
    const place = placeById(params['id']);
    const ages = readAges(field(query, 'ages'));
    // A missing or unreadable value ends up as 0 or NaN. Both are falsy, so fits applies no
    // restriction for it.
    const [days, domain] = ['days', 'domain'].map((name) => Number(field(query, name) ?? 0));
    // The site sends local midnight in UTC, which is the evening before.
    const start = readDay(field(query, 'start'));
    // Yesterday is therefore still accepted, and only an earlier start counts as over. Without a
    // start nothing is over.
    const isOver = start !== undefined && start < dayIn(-1);
    // An article without its own number of days or domain fits any choice: days=3 drops a six-day
    // article but keeps one that names no days.
    const fits = (article: Article) =>
      isFor(article, ages) &&
      (!days || !article.days || article.days === days) &&
      (!domain || !article.domain || article.domain === domain);
    return place
      ? {
          body: articlesOf(place)
            .filter((article) => !isOver && fits(article))
            .map((article) => articleRecord(article, programme)),
        }
      : unknownPlace;
  }),
  memberApi('GET', '/:language/:key/vensa/places/:id/offers', ({ params, query, programme }) => {
    const place = placeById(params['id']);
    const ages = readAges(field(query, 'ages'));
    const [start, end] = ['start', 'end'].map((name) => readDay(field(query, name)));
    // A known place without day prices is refused like an unknown one, because no dated offer can
    // be made for it.
    if (!place || !hasDayPrices(place)) {
      return unknownPlace;
    }
    return {
      body: articlesOf(place).flatMap((article) => {
        // Articles for other ages, and those without an offer for the dates, are left out of the
        // list.
        const offer = isFor(article, ages) ? datedOffer(article, start, end) : undefined;
        return offer ? [articleRecord(article, programme, offer)] : [];
      }),
    };
  }),
];
