/*
 * Answers a member's cart request with an empty, open cart that carries the member's own id;
 * nothing is stored.
 */
import { envelope, memberApi } from '../api';
import { Route } from '../route';

export const routes: Route[] = [
  memberApi('POST', '/:language/shop/cart/get', ({ member }) =>
    envelope({
      cart: {
        id: member.record.id,
        total: 0,
        total_global: 0,
        total_quantity: 0,
        state: 'open',
        products: [],
        cart_details: [],
      },
    }),
  ),
];
