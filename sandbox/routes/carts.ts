import { envelope, memberApi } from '../api';
import { Route } from '../route';

/** Both shops' carts, empty until the shops are built. */
export const routes: Route[] = [
  memberApi('POST', '/:language/shop/cart/get', () =>
    envelope({
      cart: { id: 1, total: 0, total_global: 0, total_quantity: 0, products: [], cart_details: [] },
    }),
  ),
  memberApi('GET', '/:language/:key/vensa/carts/content', () => ({
    body: {
      cart: { cart_id: 1, cart_total: 0, total_quantity: 0, cart_details: [] },
      cart_detail: [],
    },
  })),
];
