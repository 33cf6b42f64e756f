/*
 * Answers the shop's requests for families, products and dated offers. Each handler selects
 * families or products from the catalogue and passes them to a record builder, since the same
 * product has different fields in a search, in its family and on its own page. Current prices come
 * from `priceToday`, and stock is read from the state at each request. The offers route instead
 * prices products for the requested days and leaves out those without an offer.
 */
import { envelope, memberApi, refusal } from '../api';
import { field } from '../form';
import { Programme } from '../programmes';
import { Fields, Route } from '../route';
import { State } from '../state';
import { discount, euros } from '../world/amounts';
import { datedOffer, isFor, readAges } from '../world/dated-offers';
import { dayIn, readDay } from '../world/days';
import { drawingUrl } from '../world/drawing';
import { families, Family, familyById } from '../world/families';
import { Product, productById, products, productsOf } from '../world/products';
import { left } from '../world/stock';

const externalId = ({ id }: Product) => `V-${id}`;

/** Today's price. If the place is closed today, that of a quiet day. */
const priceToday = (product: Product) => datedOffer(product) ?? product;

/**
 * `left` gives undefined for a product whose stock is not managed. The strict comparison with 0
 * keeps such a product from being shown as sold out.
 */
const isOut = (product: Product, state: State) => left(product, state) === 0;

/**
 * `opened` and `expire_at` are left out when unset, while a missing parent is sent as null. The
 * test against undefined matters for `endsIn`: a family with 0 still gets its `expire_at`. Only
 * families with dynamic prices carry the links to the visit page and the map.
 */
const familyRecord = (family: Family, { language }: Programme) => ({
  id: family.id,
  slug: family.slug,
  name: family[language],
  image: drawingUrl(family.drawing, family.id),
  parent: family.parent ?? null,
  dynamic_prices: family.dynamic ?? false,
  ...(family.opened === undefined ? {} : { opened: family.opened }),
  ...(family.endsIn === undefined ? {} : { expire_at: `${dayIn(family.endsIn)} 23:59:59` }),
  ...(family.dynamic
    ? { url_information: '/sandbox/outside/before-your-visit', url_map: drawingUrl('plan') }
    : {}),
});

/** A product in search results. */
export const foundProduct = (product: Product, { language }: Programme, state: State) => ({
  id: product.id,
  slug: product.slug,
  title: product[language].title,
  image: drawingUrl(product.drawing, product.id),
  price_vat: euros(priceToday(product).price),
  is_eticket: product.eTicket,
  is_restocking: isOut(product, state),
  retailer_code: product.retailer.code,
  external_id: externalId(product),
});

/** A product within its family: the only record in camel case. */
const familyProduct = (product: Product, { language }: Programme, state: State) => ({
  id: product.id,
  slug: product.slug,
  title: product[language].title,
  image: drawingUrl(product.drawing, product.id),
  priceVat: euros(priceToday(product).price),
  priceVatNormal: euros(priceToday(product).value),
  isEticket: product.eTicket,
  isRestocking: isOut(product, state),
  retailerCode: product.retailer.code,
  external_id: externalId(product),
});

/**
 * Gives undefined for a product without a variable amount. Callers turn that into null so that
 * `config` stays in the JSON.
 */
const amountOf = ({ amount }: Product) =>
  amount && { has_variable_amount: true, min_amount: amount.min, max_amount: amount.max };

/** The same product with other amounts, itself included. */
const similar = ({ range }: Product, state: State) =>
  products
    .filter((other) => range && other.range === range)
    .map((other) => ({
      id: other.id,
      slug: other.slug,
      price_vat_normal: euros(other.value),
      is_stock_managed: left(other, state) !== undefined,
      is_restocking: isOut(other, state),
      config: amountOf(other) ?? null,
    }));

/**
 * The type tells the client how to read the date: 1 comes with no date, 2 with one counted in
 * months and 3 with one counted in days. Months become days at 30.44 each, so 12 months pass
 * 365.28 to `dayIn`.
 */
function validityOf({ validity }: Product) {
  if (!validity) {
    return { validity_type: 1, validity: '' };
  }
  return 'months' in validity
    ? { validity_type: 2, validity: dayIn(validity.months * 30.44) }
    : { validity_type: 3, validity: dayIn(validity.days) };
}

/** A product with all that its page shows. */
function wholeProduct(product: Product, { language }: Programme, state: State) {
  // Both figures come from one call, so the normal price, the price to pay and the discount belong
  // to the same offer. A discount set on a variable amount takes precedence over the calculated
  // one.
  const { value, price } = priceToday(product);
  // The names passed here must match the papers that retailers.ts builds. E-tickets get null for
  // the two service papers.
  const terms = (name: string) =>
    `/sandbox/documents/retailers/${product.retailer.code}-${name}.pdf`;
  // `max_available` is undefined when stock is not managed, so JSON drops the field;
  // `is_stock_managed` is then false. `similar_products` is empty for a product without a range.
  return {
    id: product.id,
    slug: product.slug,
    title: product[language].title,
    image: drawingUrl(product.drawing, product.id),
    short_description: product[language].short,
    description: product[language].description,
    price_vat: euros(price),
    price_vat_normal: euros(value),
    discount_percentage: product.amount?.discount ?? discount(value, price),
    is_eticket: product.eTicket,
    is_stock_managed: left(product, state) !== undefined,
    is_restocking: isOut(product, state),
    max_available: left(product, state),
    min_qty: product.min,
    max_qty: product.max,
    ...validityOf(product),
    config: amountOf(product) ?? null,
    external_id: externalId(product),
    retailer: {
      id: product.retailer.id,
      code: product.retailer.code,
      title: product.retailer.title,
      cgvFr: terms('fr'),
      cgvNl: terms('nl'),
      savFr: product.eTicket ? null : terms('service-fr'),
      savNl: product.eTicket ? null : terms('service-nl'),
    },
    similar_products: similar(product, state),
  };
}

/** Reads `ids[0]=4&ids[1]=9` and `families[12]=12` as numbers. */
const numbers = (query: Fields, name: string) => Object.values(query[name] ?? {}).map(Number);

/** Without a day, ended families are included. */
const isOnSale = ({ endsIn }: Family, day: string | undefined) =>
  !day || endsIn === undefined || dayIn(endsIn) >= day;

/** The main shop. Searches, products and offers have no envelope. */
export const routes: Route[] = [
  memberApi('GET', '/:language/:key/shop/search/families', ({ query, programme }) => {
    const ids = numbers(query, 'ids');
    const parent = field(query, 'parent');
    // Given ids decide alone. Otherwise `allFamilies` lets every family through, and failing that
    // the parent must match: `parent=12` gives the children of 12. Without a parent, undefined
    // equals undefined, which selects the top-level families.
    const found = families.filter((family) =>
      ids.length
        ? ids.includes(family.id)
        : field(query, 'allFamilies') || family.parent === (parent && Number(parent)),
    );
    // A family still counts on its last day, because `isOnSale` compares with >=. This agrees with
    // the 23:59:59 in `expire_at`.
    const day = readDay(field(query, 'exp'));
    return {
      body: found
        .filter((family) => isOnSale(family, day))
        .map((family) => familyRecord(family, programme)),
    };
  }),
  memberApi('GET', '/:language/:key/shop/search/products', ({ query, programme }, state) => {
    const ids = numbers(query, 'families');
    const day = readDay(field(query, 'exp'));
    // No ids means products of all families. A product whose family cannot be found is dropped, as
    // its end date could not be checked.
    const found = products.filter(({ family: id }) => {
      const family = familyById(id);
      return (!ids.length || ids.includes(id)) && family && isOnSale(family, day);
    });
    // A missing, zero or unreadable limit becomes undefined, and `slice` then keeps the whole
    // list.
    return {
      body: found
        .slice(0, Number(field(query, 'limit')) || undefined)
        .map((product) => foundProduct(product, programme, state)),
    };
  }),
  memberApi('GET', '/:language/:key/shop/families/titles', ({ programme }) =>
    envelope({
      families: families.map((family) => ({ id: family.id, name: family[programme.language] })),
    }),
  ),
  memberApi('GET', '/:language/:key/shop/v1/families', ({ programme }) =>
    envelope({ families: families.map((family) => familyRecord(family, programme)) }),
  ),
  memberApi('GET', '/:language/:key/shop/family/:id', ({ params, programme }, state) => {
    const family = familyById(Number(params['id']));
    if (!family) {
      // An unknown family gives a successful empty envelope, whereas an unknown product below is
      // refused with 404.
      return envelope({});
    }
    const its = productsOf(family.id).map((product) => familyProduct(product, programme, state));
    return envelope({
      family: { ...familyRecord(family, programme), products: its },
      products: its,
    });
  }),
  memberApi('GET', '/:language/:key/shop/v2/products/:id', ({ params, programme }, state) => {
    const product = productById(Number(params['id']));
    return product
      ? { body: wholeProduct(product, programme, state) }
      : refusal(404, 'shop.error.unknown_product');
  }),
  memberApi('GET', '/:language/:key/shop/:family/offers', ({ params, query, programme }, state) => {
    const start = readDay(field(query, 'start'));
    const end = readDay(field(query, 'end'));
    const ages = readAges(field(query, 'ages'));
    // Products that do not suit the ages go first, then those without an offer for the days: the
    // empty array makes `flatMap` drop them. In the result `price_vat` is still today's price from
    // `foundProduct`, while `prix_ttc` is the price for the requested days.
    return {
      body: productsOf(Number(params['family']))
        .filter((product) => isFor(product, ages))
        .flatMap((product) => {
          const offer = datedOffer(product, start, end);
          return offer ? [{ product, offer }] : [];
        })
        .map(({ product, offer }) => ({
          ...foundProduct(product, programme, state),
          product_detail: {
            external_id: externalId(product),
            offers: {
              libelle: product[programme.language].title,
              prix_ttc: euros(offer.price),
              prix_public: euros(offer.value),
              code_article: `A-${product.id}`,
              start_date: offer.start,
              end_date: offer.end,
            },
          },
        })),
    };
  }),
];
