/*
 * Shows a member's ticket cart as a web page and starts the payment from there. A signed-in call
 * first creates a link with a random secret and stores who it belongs to in `passes`. Opening or
 * posting to that link needs no other sign-in, because `withPass` finds the member and language by
 * the secret. A post begins the payment and redirects the browser to it.
 */
import { randomUUID } from 'node:crypto';
import { memberApi } from '../api';
import { barePage, html } from '../page';
import { Programme } from '../programmes';
import { Call, Reply, Route } from '../route';
import { Slice, State } from '../state';
import { euros } from '../world/amounts';
import { beginPayment, ticketPurchase } from '../world/payments';
import { currentTicketCart, ticketTotals } from '../world/ticket-carts';

/**
 * What a secret stands for. The language is fixed when the link is made, since later calls carry
 * no programme.
 */
interface Pass {
  readonly memberId: number;
  readonly language: Programme['language'];
}

/** Members by the secret of their sign-in link. */
const passes = new Slice(() => new Map<string, Pass>());

/**
 * The keys must cover the languages of the programmes, because `cartPage` picks its texts by them.
 */
const texts = {
  fr: {
    delivery: 'Livraison',
    title: 'Votre panier',
    pay: 'Payer',
    empty: 'Votre panier est vide.',
    back: 'Club Odalie',
  },
  nl: {
    delivery: 'Levering',
    title: 'Uw winkelmandje',
    pay: 'Betalen',
    empty: 'Uw winkelmandje is leeg.',
    back: 'Club Odalie',
  },
};

/**
 * Two decimals and a comma, so 890 cents read `8,90 €`.
 */
const money = (cents: number) => `${euros(cents).toFixed(2).replace('.', ',')} €`;

/**
 * The form has no action, so it posts to the address of the page itself, where `pay` answers. An
 * empty cart gets no form.
 */
function cartPage({ memberId, language }: Pass, state: State): Reply {
  const cart = currentTicketCart(memberId, state);
  const text = texts[language];
  // Shows the price of one ticket beside the quantity, not their product.
  const lines = cart.lines.map(
    ({ article, quantity, price }) =>
      html`<tr>
        <td>${article.name[language]}</td>
        <td>${quantity} × ${money(price)}</td>
      </tr>`,
  );
  return barePage(
    `Vensa – ${text.title}`,
    html`<main class="card">
      <h1>${text.title}</h1>
      ${
        lines.length
          ? html`<table>
                ${lines}
                <tr>
                  <td>${text.delivery}</td>
                  <td>${money(ticketTotals(cart).delivery)}</td>
                </tr>
              </table>
              <form method="post">
                <p><button>${text.pay} ${money(ticketTotals(cart).due)}</button></p>
              </form>`
          : html`<p>${text.empty}</p>`
      }
      <p><a href="/${language}/account/orders">${text.back}</a></p>
    </main>`,
  );
}

/** Starts the payment, which returns to the member's orders. */
function pay({ memberId, language }: Pass, call: Call, state: State): Reply {
  const cart = currentTicketCart(memberId, state);
  // The server cuts `/sandbox` off the path, so it has to be put back for the browser.
  const here = `/sandbox${call.path}`;
  // The cart may have been emptied since the page was opened. Status 303 makes the browser load
  // the page again with GET.
  if (!cart.lines.length) {
    return { status: 303, headers: { location: here } };
  }
  // After a failed payment the member returns to this page, pass included, and can try again.
  const visitor = { language, success: `/${language}/account/orders`, error: here };
  const { id } = beginPayment(ticketPurchase(cart, state), visitor, state);
  return { status: 303, headers: { location: `/sandbox/payment/${id}` } };
}

/**
 * Turns an answer that needs a pass into a route handler; an unknown secret gets 404 before the
 * answer runs.
 */
const withPass =
  (answer: (pass: Pass, call: Call, state: State) => Reply) =>
  (call: Call, state: State): Reply => {
    const pass = passes.of(state).get(call.params['pass']);
    return pass ? answer(pass, call, state) : { status: 404 };
  };

/** The ticket shop's site, where members pay their tickets. */
export const routes: Route[] = [
  memberApi('GET', '/:language/:key/ticket/get_authentication_link', (call, state) => {
    const secret = randomUUID();
    const { language } = call.programme;
    passes.of(state).set(secret, { memberId: call.member.record.id, language });
    const host = call.headers['host'];
    // Must keep matching the `/outside/tickets/:pass` routes below, which are written without the
    // `/sandbox` prefix.
    return { body: { links: { vensaCart: `http://${host}/sandbox/outside/tickets/${secret}` } } };
  }),
  {
    method: 'GET',
    path: '/outside/tickets/:pass',
    handle: withPass((pass, _, state) => cartPage(pass, state)),
  },
  { method: 'POST', path: '/outside/tickets/:pass', handle: withPass(pay) },
];
