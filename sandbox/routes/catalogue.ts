import { api, envelope, refusal } from '../api';
import { categories, Category, categoryById, idIn } from '../categories';
import { field } from '../form';
import { partners } from '../partners';
import { Programme, programmes } from '../programmes';
import { Route } from '../route';

const MEDIAS = '/sandbox/assets/medias';

/** Accents and capitals make no difference to who searches. */
const plain = (text: string) =>
  text
    .normalize('NFD')
    .replaceAll(/[\u0300-\u036f]/g, '')
    .toLowerCase();

function listed(category: Category, programme: Programme) {
  const { language } = programme;
  return {
    id: idIn(programme, category),
    ...category[language],
    picture: {
      background: `${MEDIAS}/categories/${category.name}.svg`,
      banner: `${MEDIAS}/categories/${category.name}-banner.svg`,
      pin: `${MEDIAS}/categories/${category.name}-pin.svg`,
    },
    banner: { css_class: `category-${category.name}` },
    partners_list: category.lists.map((list) => ({
      id: list.id,
      title: list[language],
      subtitle: '',
      pics: `${MEDIAS}/categories/${category.name}.svg`,
    })),
  };
}

export const routes: Route[] = [
  api('GET', '/:language/:key/program/categories', ({ programme }) =>
    envelope({ categories: categories.map((category) => listed(category, programme)) }),
  ),
  // Answered bare. `text` is the JSON text of a text that is JSON again: so the real API keeps it.
  api('POST', '/:language/:key/categories/convert', ({ body }) => {
    const category = categoryById(Number(field(body, 'categoryProgramId')));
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
  api('GET', '/:language/:key/partner/autocomplete', ({ query, programme }) => {
    const words = plain(field(query, 'keywords')?.trim() ?? '');
    const limit = Number(field(query, 'limit') ?? 5);
    const found = words ? partners.filter(({ name }) => plain(name).includes(words)) : [];
    const suggestions = categories
      .flatMap(({ lists }) => lists)
      .map((list) => ({ id: list.id, value: list[programme.language] }))
      .filter(({ value }) => words && plain(value).includes(words));
    return {
      body: {
        suggestions: suggestions.slice(0, limit),
        hubs: { results: [] },
        partners: {
          results: found
            .slice(0, limit)
            .map(({ id, slug, name, zipcode, city }) => ({ id, slug, name, zipcode, city })),
        },
      },
    };
  }),
];
