/*
 * Finds partners by words, by map section or by a suggested list, and completes words while they
 * are typed. The two full searches share `records`, which cuts the matches to the limit before it
 * turns them into API records. Autocomplete builds its own short records and needs no member.
 */
import { api, ApiCall, envelope, memberApi, refusal } from '../api';
import { allLists } from '../categories';
import { field } from '../form';
import { listed } from '../partner-records';
import { Partner, partnersOf } from '../partners';
import { Route } from '../route';
import { State } from '../state';
import { findAround, findPartners, plain } from '../world/search';

const MOST = 250;

/**
 * Reads the limit from the body: 20 stays 20 and 400 becomes 250. A missing, zero, negative or
 * unreadable limit gives 250 as well, because NaN > 0 is false.
 */
const limitOf = (call: ApiCall) => {
  const limit = Number(field(call.body, 'limit'));
  return limit > 0 ? Math.min(limit, MOST) : MOST;
};

const records = (partners: readonly Partner[], call: ApiCall, state: State) =>
  partners.slice(0, limitOf(call)).map((partner) => listed(partner, call, state));

/** Reads the corners and the centre of a map section. */
function area({ body }: ApiCall): Parameters<typeof findAround> | undefined {
  try {
    const corners = JSON.parse(field(body, 'geoshape') ?? '') as Parameters<typeof findAround>[0];
    const centre = (field(body, 'location') ?? '').split(',').map(Number);
    // Two corners of two numbers and a centre of two make six, as in `[[50.8,4.3],[50.9,4.4]]`
    // with `50.85,4.35`. Anything that is not a finite number rejects the whole section.
    const numbers = [...corners.flat(), ...centre];
    return numbers.length === 6 && numbers.every(Number.isFinite)
      ? [corners, [centre[0], centre[1]]]
      : undefined;
  } catch {
    // Broken JSON counts as no map section, so the search can still go on with the keywords.
    return undefined;
  }
}

export const routes: Route[] = [
  // Finds by words or map section. The API reports "no results" as a refusal.
  memberApi('POST', '/:language/:key/partner/search', (call, state) => {
    const keywords = field(call.body, 'keywords');
    const around = area(call);
    if (!keywords && !around) {
      return refusal(400, 'search.error.missing_keywords');
    }
    // A readable map section wins over keywords, which are then only repeated in the search
    // definition.
    const found = around
      ? findAround(...around)
      : findPartners(keywords ?? '', call.programme.language);
    if (!found.length) {
      return refusal(200, 'search.error.not_found');
    }
    const limit = limitOf(call);
    // The total counts all matches, not just the records sent: 251 matches with a limit of 250
    // give a lastPage of 2.
    const searchDefinition = {
      limit,
      page: 1,
      totalResult: found.length,
      lastPage: Math.ceil(found.length / limit),
      keywords: keywords ?? '',
    };
    return envelope(
      { partners: { results: records(found, call, state), searchDefinition } },
      'search.success.found',
    );
  }),
  // Suggested keywords are partners lists, with the same ids.
  memberApi('POST', '/:language/partner/search_from_search_model_keyword/:id', (call, state) => {
    // The id in the path is text, so the list's id is turned into text before the two are
    // compared.
    const list = allLists.find(({ id }) => String(id) === call.params['id']);
    return list
      ? envelope({ results: records(partnersOf(list), call, state) }, 'search.success.found')
      : refusal(404, 'search.error.unknown_keyword');
  }),
  api('GET', '/:language/:key/partner/autocomplete', ({ query, programme: { language } }) => {
    // Words and names both go through `plain`, so that they are compared in the same form.
    const words = plain(field(query, 'keywords')?.trim() ?? '');
    const limit = Number(field(query, 'limit') ?? 5);
    const found = findPartners(words, language).filter(({ name }) => plain(name).includes(words));
    const suggestions = allLists
      .map((list) => ({ id: list.id, value: list[language] }))
      .filter(({ value }) => words && plain(value).includes(words));
    // The limit applies to each of the three lists on its own, so the default of 5 allows 15
    // entries in all. Partners with outlets appear as hubs, the others as partners.
    return {
      body: {
        suggestions: suggestions.slice(0, limit),
        hubs: {
          results: found
            .filter(({ outlets }) => outlets.length)
            .slice(0, limit)
            .map(({ id, slug, name }) => ({ id, slug, name })),
        },
        partners: {
          results: found
            .filter(({ outlets }) => !outlets.length)
            .slice(0, limit)
            .map(({ id, slug, name, zipcode, city }) => ({ id, slug, name, zipcode, city })),
        },
      },
    };
  }),
];
