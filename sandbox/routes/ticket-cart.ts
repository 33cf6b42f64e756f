import { MemberCall, memberApi } from '../api';
import { Programme } from '../programmes';
import { Route } from '../route';
import { State } from '../state';
import { euros } from '../world/amounts';
import { moment, readDay } from '../world/days';
import {
  changeLine,
  currentTicketCart,
  ticketCarts,
  TicketCart,
  TicketLine,
  ticketTotals,
} from '../world/ticket-carts';
import { articleRecord } from './places';

/** A line as the article that it is of, at the price that it was put in for. */
function lineArticle({ article, value, price, start, end }: TicketLine, programme: Programme) {
  const offer = start && end ? { value, price, start, end } : undefined;
  return articleRecord(article, programme, offer);
}

function contentRecord(cart: TicketCart, programme: Programme) {
  return {
    cart: {
      cart_id: cart.id,
      cart_total: euros(ticketTotals(cart).tickets),
      cart_state: true,
      cart_transaction_status: 'awaiting_payment',
      management_fees: 0,
      created_at: moment(cart.createdAt).date,
      updated_at: moment(cart.updatedAt).date,
      cart_details: cart.lines.map((line) => ({
        article: lineArticle(line, programme),
        cart_detail: {
          cart_detail_id: line.id,
          article_id: line.article.id,
          cart_detail_name: line.article.name[programme.language],
          cart_detail_detail: line.article.detail[programme.language],
          quantity: line.quantity,
          price: euros(line.price),
          value: euros(line.value),
          retail_price: euros(line.value),
        },
      })),
    },
    cart_detail: cart.lines.map((line) => ({
      ...lineArticle(line, programme),
      quantity: line.quantity,
    })),
  };
}

/** Changes a line and says which: the site fetches the cart anew. */
function change({ member, params, programme }: MemberCall, state: State) {
  const sign = { add: 1, remove: -1 }[params['mode']] ?? NaN;
  const units = /^\d+$/.test(params['quantity']) ? Number(params['quantity']) : NaN;
  const cart = currentTicketCart(member.record.id, state);
  const wish = {
    article: params['article'],
    change: sign * units,
    start: readDay(params['start']),
    end: readDay(params['end']),
  };
  const article = changeLine(cart, wish, ticketCarts.of(state));
  return { body: { article: articleRecord(article, programme) } };
}

/** The ticket shop's cart. Answered bare, and without the number of tickets: the site counts. */
export const routes: Route[] = [
  memberApi('GET', '/:language/:key/vensa/carts/content', ({ member, programme }, state) => ({
    body: contentRecord(currentTicketCart(member.record.id, state), programme),
  })),
  ...['', '/:start/:end'].map((days) =>
    memberApi('GET', `/:language/:key/vensa/carts/details/:mode/:article/:quantity${days}`, change),
  ),
];
