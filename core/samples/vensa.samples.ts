/*
 * Sample carts, articles, places and orders for tests, in two spellings: the cart records use
 * snake_case fields, while the order's cart and its lines use camelCase. The larger samples are
 * built from the smaller ones by reference, so a test that changes a nested object changes it for
 * every sample that holds it. Each constant has to stand below the ones it uses, because the
 * objects are built as the module loads.
 */
import type { VensaCartArticle, VensaCartContent, VensaCartDetail } from '../cart/vensa-cart.model';

const DATE = '2026-01-15 10:00:00';
/**
 * The same moment as `DATE`, as a record with its time zone. The order samples share this one
 * object.
 */
const DATE_RECORD = { date: DATE, timezone: 'Europe/Brussels', timezone_type: 3 };

export const VENSA_CART_DELIVERY_MOCK = {
  address: '1 Sample Street',
  address_complement: '',
  cart_id: 1,
  city: 'Brussels',
  country: 'BE',
  dm_code: 'EMAIL',
  email: 'sam@sample.test',
  firstname: 'Sam',
  id: 1,
  lastname: 'Sample',
  phone_code: '+32',
  phone_number: '20000000',
  zipcode: '1000',
};

/**
 * The prices agree with each other: 10 retail less a discount of 2, which is 20 %, gives 8. Change
 * them together, and the cart and order samples too, which repeat 8 and 10 as literals.
 */
export const VENSA_CART_ARTICLE_MOCK: VensaCartArticle = {
  article_id: 'sample-1',
  article_code: 'SAMPLE',
  article_name: 'Sample ticket',
  article_desc: '<p>Sample</p>',
  article_detail: 'Valid on every day',
  article_discount_value: 2,
  article_discount_rate: 20,
  article_eb_type: 'EBILLET_VENSA',
  article_is_eb: true,
  article_is_os: false,
  article_quvo_price: 8,
  article_retail_price: 10,
  article_state: true,
  article_type: 'CINE',
  firstname_required: false,
  lastname_required: false,
  birthdate_required: false,
  session_start_required: false,
  insurance_required: false,
  start_at: DATE,
  end_at: DATE,
  is_available_date: true,
  nb_days: 1,
  age_min: 0,
  age_max: 99,
  prices: [],
  vat: 21,
};

export const VENSA_CART_DETAIL_MOCK: VensaCartDetail = {
  cart_detail_id: 1,
  article_id: VENSA_CART_ARTICLE_MOCK.article_id,
  cart_detail_name: 'Sample ticket',
  cart_detail_detail: 'Valid on every day',
  quantity: 1,
  price: 8,
  value: 10,
  retail_price: 10,
};

/**
 * One line of quantity 1 at price 8 gives the total of 8. The filled list is `cart.cart_details`;
 * the outer `cart_detail` stays empty.
 */
export const VENSA_CART_CONTENT_MOCK: VensaCartContent = {
  cart: {
    cart_delivery: VENSA_CART_DELIVERY_MOCK,
    cart_details: [{ article: VENSA_CART_ARTICLE_MOCK, cart_detail: VENSA_CART_DETAIL_MOCK }],
    cart_id: 1,
    cart_state: 0,
    cart_total: 8,
    cart_transaction_status: '',
    cart_user: VENSA_CART_DELIVERY_MOCK,
    created_at: DATE,
    vensa_num_command: null,
    updated_at: DATE,
    // A fixed 0, whatever `cart_details` holds. Spreading the cart turns this accessor into a
    // plain property that a test can set.
    get total_quantity() {
      return 0;
    },
    // Without a setter, an assignment would throw a TypeError, as modules run in strict mode. This
    // one ignores the value instead.
    set total_quantity(_) {
      // Read-only: tests share this sample.
    },
  },
  cart_detail: [],
  cart_user: VENSA_CART_DELIVERY_MOCK,
};

export const VENSA_PLACE_MOCK = {
  id: 1,
  name: 'Sample place',
  logo: 'place.svg',
  type: 'SKI',
  nb_articles: 1,
  best_reduction: 20,
  sort_index: 1,
  opened: true,
  opening_date: '15/01/2026',
  opening_informations: '',
  url_informations: '',
  url_plan: '',
  url_reservations: '',
  has_dynamic_prices: false,
};

export const VENSA_ORDER_CART_DETAIL_MOCK = {
  article: { articleQuvoPrice: 8, articleRetailPrice: 10 },
  articleId: VENSA_CART_ARTICLE_MOCK.article_id,
  available: true,
  cartDetailDetail: 'Valid on every day',
  cartDetailId: 1,
  cartDetailName: 'Sample ticket',
  code: 'SAMPLE',
  createdAt: DATE_RECORD,
  nbDays: 1,
  price: 8,
  quantity: 1,
  updatedAt: DATE_RECORD,
};

/**
 * State 5, the total of 8 and the number 'SAMPLE-1' match `ORDER`, but are written out in both
 * places.
 */
export const VENSA_ORDER_CART_MOCK = {
  cartState: 5,
  cartTotal: 8,
  cartTransactionStatus: 'paid',
  createdAt: DATE_RECORD,
  id: 1,
  isGiftPack: false,
  vensaCartDetails: [VENSA_ORDER_CART_DETAIL_MOCK],
  vensaNumCommand: 'SAMPLE-1',
  updatedAt: DATE_RECORD,
};

/**
 * Fields that both order samples share. Their spread copies only the top level, so the date
 * records remain the same objects.
 */
const ORDER = {
  id: 1,
  reference: 'SAMPLE-1',
  state: 5,
  type: 'vensa',
  created_at: DATE_RECORD,
  updated_at: DATE_RECORD,
  total: 8,
  total_global: 8,
  delivery_fee: 0,
};

export const VENSA_ORDER_MOCK = { ...ORDER, cart: VENSA_ORDER_CART_MOCK };

/**
 * Has the order's totals but no lines: a test that needs lines must add its own `cart_details`.
 */
export const VENSA_ORDER_DETAIL_MOCK = {
  ...ORDER,
  cart_details: [],
  management_fee: 0,
  total_contribution: 0,
  total_contribution_products: 0,
  total_contribution_delivery_fee: 0,
  delivery_address: VENSA_CART_DELIVERY_MOCK,
  path_invoice: '/invoices/sample.pdf',
};
