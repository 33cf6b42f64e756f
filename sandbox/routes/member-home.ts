/*
 * Suggests partners and products to a signed-in member. The choice follows from the member's id
 * and the position, not from chance, so it stays the same until the member's favourites or visits
 * change.
 */
import { memberApi } from '../api';
import { field } from '../form';
import { listed } from '../partner-records';
import { partners } from '../partners';
import { Route } from '../route';
import { favouritesOf, lastSeen } from '../world/member-partners';
import { products } from '../world/products';
import { foundProduct } from './shop';

export const routes: Route[] = [
  // Alternates partners that the member has not seen, and products.
  memberApi('GET', '/:language/:key/user/custom-content/partners-and-products', (call, state) => {
    const { id } = call.member.record;
    // A missing, zero or unreadable limit becomes 4.
    const limit = Number(field(call.query, 'limit')) || 4;
    const known = [...favouritesOf(id, state), ...lastSeen(id, state)];
    const unknown = partners.filter((partner) => !known.includes(partner.id));
    // Wide steps, because neighbours in the catalogue are alike.
    const pick = <T>(from: readonly T[], index: number) => from[(id + index * 17) % from.length];
    // Even positions hold partners, odd ones products. For member 3 and 50 products, position 1
    // takes product 20 and position 3 takes product 4, since 54 wraps round.
    return {
      body: Array.from({ length: limit }, (_, index) =>
        index % 2
          ? foundProduct(pick(products, index), call.programme, state)
          : listed(pick(unknown, index), call, state),
      ),
    };
  }),
];
