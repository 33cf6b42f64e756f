/*
 * Serves the catalogue: categories, partner lists, event selections, tags, search results and
 * counts. The records are built in layers: a category record holds list records, and a full list
 * adds its partners as seen by the calling member. Category ids differ between programmes, so
 * requests compare the id from the path or form with `idIn` for the caller's programme. The search
 * and the counts share `browse`, which keeps the numbers beside the filters in line with the
 * results.
 */
import { api, ApiCall, envelope, memberApi, refusal } from '../api';
import {
  allLists,
  categories,
  Category,
  categoryById,
  categoryOf,
  idIn,
  PartnersList,
} from '../categories';
import { eventLists, events } from '../events';
import { field } from '../form';
import { listed, tile } from '../partner-records';
import { partnersOf } from '../partners';
import { Programme, programmes } from '../programmes';
import { Route } from '../route';
import { State } from '../state';
import { tagRecords } from '../tags';
import { accessKinds, browse } from '../world/search';

const MEDIAS = '/sandbox/assets/medias';

/**
 * The texts of the programme's language are spread into the record. The banner gets its style
 * class at odd places only: place 3 has it, place 4 does not.
 */
const categoryRecord = (category: Category, programme: Programme) => ({
  id: idIn(programme, category),
  ...category[programme.language],
  picture: {
    background: `${MEDIAS}/categories/${category.name}.svg`,
    banner: `${MEDIAS}/categories/${category.name}-banner.svg`,
    pin: `${MEDIAS}/categories/${category.name}-pin.svg`,
  },
  banner: { css_class: category.place % 2 ? 'bgStyle3' : '' },
});

/**
 * A list has no picture of its own and borrows that of its first partner's category, so the order
 * of partners decides what is shown.
 */
function listRecord(list: PartnersList, { language }: Programme) {
  const [first] = partnersOf(list);
  return {
    id: list.id,
    title: list[language],
    subtitle: '',
    pics: `${MEDIAS}/categories/${categoryOf(first).name}.svg`,
  };
}

const fullList = (list: PartnersList, call: ApiCall, state: State) => ({
  ...listRecord(list, call.programme),
  partners: partnersOf(list).map((partner) => listed(partner, call, state)),
});

/**
 * Form values are unchecked: anything but an array gives an empty list, and entries that are not
 * strings are dropped.
 */
const texts = (value: unknown): string[] =>
  Array.isArray(value) ? value.filter((entry) => typeof entry === 'string') : [];

/** Reads a whole number from a form, limited to `most`. */
const count = (text: string | undefined, usual: number, most = Infinity) =>
  text && /^\d+$/.test(text) ? Math.min(Number(text), most) : usual;

export const routes: Route[] = [
  api('GET', '/:language/:key/program/categories', ({ programme, query }) => {
    // Only the presence of `filters` matters, whatever its value; it limits the answer to
    // categories with a place up to 2.
    const isExclusive = 'filters' in query;
    return envelope({
      categories: categories
        .filter(({ place }) => !isExclusive || place <= 2)
        .map((category) => ({
          ...categoryRecord(category, programme),
          partners_list: category.lists.map((list) => listRecord(list, programme)),
        })),
    });
  }),
  memberApi('GET', '/:language/:key/categories/:id', (call, state) => {
    // Ids are compared as text, so the path must spell the number exactly: "07" does not find
    // category 7.
    const category = categories.find(
      (one) => String(idIn(call.programme, one)) === call.params['id'],
    );
    return category
      ? envelope({
          ...categoryRecord(category, call.programme),
          partners_lists: category.lists.map((list) => fullList(list, call, state)),
        })
      : refusal(404, 'category.error.unknown');
  }),
  // The real API encodes `text` as JSON twice; so does this.
  api('POST', '/:language/:key/categories/convert', ({ body }) => {
    const category = categoryById(Number(field(body, 'categoryProgramId')));
    // The language code picks the target programme. The answer then has that programme's id and
    // title for the same category, which lets a page switch language without losing its place.
    const target = programmes.find(({ language }) => language === field(body, 'langCode'));
    if (!category || !target) {
      return refusal(404, 'category.error.unknown');
    }
    const record = { title_category: category[target.language].title };
    return {
      body: {
        id: idIn(target, category),
        text: JSON.stringify(JSON.stringify(record)),
      },
    };
  }),
  memberApi('GET', '/:language/:key/partners-lists/:id', (call, state) => {
    // Lists of events are found through the same request as ordinary ones, so ids must be unique
    // across both; on a clash the ordinary list wins.
    const list = [...allLists, ...eventLists].find(({ id }) => String(id) === call.params['id']);
    return list
      ? envelope(fullList(list, call, state))
      : refusal(404, 'partners_list.error.unknown');
  }),
  memberApi('GET', '/:language/:key/partners-list/event-selections/:code', (call) => {
    const event = events.find(({ code }) => code === call.params['code']);
    return event
      ? envelope({
          code: event.code,
          ...event[call.programme.language],
          eventPagePartnersLists: event.lists.map((list) => ({
            partnersList: listRecord(list, call.programme),
          })),
        })
      : refusal(404, 'event_selection.error.unknown');
  }),

  // No envelope from here on.
  memberApi('GET', '/:language/:key/program/tags', ({ programme }) => ({
    body: tagRecords(programme),
  })),
  memberApi('GET', '/:language/:key/thumbnail-partners/sampled-categories', (call, state) => {
    // One limit works on two levels: with 2, at most two categories come back, and each of their
    // lists has at most two partners.
    const limit = count(field(call.query, 'limit'), 6);
    return {
      body: categories.slice(0, limit).map((category) => ({
        ...categoryRecord(category, call.programme),
        selections: category.lists.map((list) => ({
          ...listRecord(list, call.programme),
          partners: partnersOf(list)
            .slice(0, limit)
            .map((partner) => tile(partner, call, state)),
        })),
      })),
    };
  }),
  memberApi('POST', '/:language/partner/catalog-search', (call, state) => {
    const { body } = call;
    // A limit of 1000 is cut to 250. Text that is not a whole number gives 10, and so does 0,
    // which would otherwise produce an empty page.
    const limit = count(field(body, 'limit'), 10, 250) || 10;
    const offset = count(field(body, 'offset'), 0);
    const categoryId = field(body, 'categoryId');
    const category = categories.find((one) => String(idIn(call.programme, one)) === categoryId);
    const { filters, tags } = body as { filters?: unknown; tags?: unknown };
    // An id that matches no category must give no results; passing the undefined category on to
    // `browse` would drop that condition from the search.
    const found =
      categoryId && !category
        ? []
        : browse({
            category,
            list: Number(field(body, 'partnersListId') ?? 0),
            filters: texts(filters),
            tags: texts(tags).map(Number),
          });
    // `total` counts the matches before paging. With 23 matches, a limit of 10 and an offset of
    // 20, three results come back and the total stays 23.
    return {
      body: {
        results: found.slice(offset, offset + limit).map((partner) => listed(partner, call, state)),
        total: found.length,
        limit,
        offset,
      },
    };
  }),
  memberApi('POST', '/:language/partner/catalog-count', ({ programme }) => ({
    body: {
      categories: Object.fromEntries(
        categories.map((category) => [
          idIn(programme, category),
          browse({ category, filters: [], tags: [] }).length,
        ]),
      ),
      filters: Object.fromEntries(
        [...accessKinds.keys()].map((code) => [code, browse({ filters: [code], tags: [] }).length]),
      ),
    },
  })),
];
