import { memberApi } from '../api';
import { Route } from '../route';

/** What the demo member has put into the ticket shop's cart. */
const begun = {
  article_id: '9533',
  fr: 'Ciné Palace Meuse, une séance',
  nl: 'Ciné Palace Meuse, één voorstelling',
  quantity: 2,
  article_quvo_price: 8.9,
  article_retail_price: 11.5,
};

export const routes: Route[] = [
  // Answered bare. Nobody counts the tickets but the site.
  memberApi('GET', '/:language/:key/vensa/carts/content', ({ member, programme }) => {
    const { fr, nl, ...line } = begun;
    const isEmpty = member.record.id !== 70231;
    return {
      body: {
        cart: { cart_id: member.record.id, cart_total: isEmpty ? 0 : 17.8, cart_details: [] },
        cart_detail: isEmpty ? [] : [{ ...line, article_name: { fr, nl }[programme.language] }],
      },
    };
  }),
];
