/*
 * Plays the bank's side of a payment: one page with a button for each possible outcome, and the
 * handler for those buttons. withPayment finds the payment by id for both routes. settle records a
 * decision or marks the payment as being with the bank, and page reads status and isWithBank to
 * choose what to show. Unless the return is lost or the bank stays silent, the member is then sent
 * to the shop through wayBack.
 */
import { field } from '../form';
import { barePage, Html, html } from '../page';
import { Call, Reply, Route } from '../route';
import { State } from '../state';
import { euros } from '../world/amounts';
import { decidePayment, Payment, paymentById, PaymentStatus } from '../world/payments';

/** Delay of the outcome `late`, in milliseconds. */
const THINKING = 4000;

const texts = {
  fr: {
    title: 'Kassa – paiement sécurisé',
    to: 'Club Odalie demande',
    pay: 'Payer',
    cancel: 'Annuler',
    other: 'Ou essayez ce qui peut arriver :',
    refuse: 'La banque refuse',
    late: 'La banque accepte plus tard',
    undecided: 'La banque ne répond pas',
    lost: 'Le retour se perd après le paiement',
    withBank: 'Votre banque vérifie le paiement. Ne payez pas une seconde fois.',
    done: 'Ce paiement est terminé.',
    lostPage: 'La connexion a été interrompue.',
    back: 'Retour à la boutique',
    accept: 'La banque accepte',
  },
  nl: {
    title: 'Kassa – veilig betalen',
    to: 'Club Odalie vraagt',
    pay: 'Betalen',
    cancel: 'Annuleren',
    other: 'Of probeer wat er kan gebeuren:',
    refuse: 'De bank weigert',
    late: 'De bank aanvaardt later',
    undecided: 'De bank antwoordt niet',
    lost: 'De terugweg gaat verloren na de betaling',
    withBank: 'Uw bank kijkt de betaling na. Betaal geen tweede keer.',
    done: 'Deze betaling is afgerond.',
    lostPage: 'De verbinding is verbroken.',
    back: 'Terug naar de winkel',
    accept: 'De bank aanvaardt',
  },
};

/** The return address for an outcome. An app that watches for `autoclose` finds it kept. */
function wayBack({ visitor, status }: Payment, { query }: Call): string {
  // A payment still awaiting its decision counts as a success here, so `late` and the link on the
  // waiting page lead to the success address.
  const isSuccess = status === 'payment_accepted' || status === 'awaiting_payment';
  // The made-up host lets URL parse a relative address. If the host is still `shop` at the end,
  // only path and query are returned, so `/thanks?a=1` stays relative, while an absolute address
  // comes back whole.
  const address = new URL(isSuccess ? visitor.success : visitor.error, 'http://shop');
  // These come from the query of the payment page itself. Its forms name no action, so the browser
  // posts to the same address and settle sees them again.
  for (const name of ['is_app', 'autoclose']) {
    const value = field(query, name);
    if (value !== undefined) {
      address.searchParams.set(name, value);
    }
  }
  return address.host === 'shop' ? address.pathname + address.search : address.href;
}

const button = (outcome: string, label: string, look = 'plain') =>
  html`<p><button class="${look}" name="outcome" value="${outcome}">${label}</button></p>`;

function page(payment: Payment, call: Call): Reply {
  const { amount, visitor, status, isWithBank } = payment;
  const text = texts[visitor.language];
  const back = html`<p><a class="button" href="${wayBack(payment, call)}">${text.back}</a></p>`;
  // A price of 12.5 is shown as 12,50.
  const price = euros(amount).toFixed(2).replace('.', ',');
  // A decided payment offers only the way back, one with the bank can still be accepted or
  // refused, and an untouched one offers all the outcomes.
  const choices: Html =
    status !== 'awaiting_payment'
      ? html`<p>${text.done}</p>
          ${back}`
      : isWithBank
        ? html`<p role="status">${text.withBank}</p>
            ${back}
            <form method="post">
              ${button('pay', text.accept)} ${button('refuse', text.refuse)}
            </form>`
        : html`<form method="post">
            ${button('pay', `${text.pay} ${price} €`, '')} ${button('cancel', text.cancel)}
            <p class="soft">${text.other}</p>
            ${button('refuse', text.refuse)} ${button('late', text.late)}
            ${button('undecided', text.undecided)} ${button('lost', text.lost)}
          </form>`;
  return barePage(
    text.title,
    html`<main class="card narrow">
      <p class="soft">${text.to}</p>
      <h1>${price} €</h1>
      ${choices}
    </main>`,
  );
}

/**
 * Outcomes that decide the payment at once. `lost` is accepted just like `pay` and differs only in
 * the reply; `late` and `undecided` are left out because they keep the payment open.
 */
const decisions: Readonly<Record<string, PaymentStatus>> = {
  pay: 'payment_accepted',
  lost: 'payment_accepted',
  refuse: 'payment_error',
  cancel: 'payment_cancelled',
};

/** Handles a button of the payment page. */
function settle(payment: Payment, call: Call, state: State): Reply {
  const outcome = field(call.body, 'outcome') ?? '';
  const decision = decisions[outcome];
  if (decision) {
    // Has to precede wayBack, which chooses between the success and error address by the payment's
    // status.
    decidePayment(payment, decision);
  } else if (outcome === 'late' || outcome === 'undecided') {
    // From now on the page shows the waiting text instead of the pay button, also after a reload.
    payment.isWithBank = true;
  } else {
    return { status: 400 };
  }
  if (outcome === 'late') {
    // The reply does not wait for this: the member goes back at once and the acceptance follows
    // four seconds later. unref keeps a pending timer from holding the process open.
    setTimeout(() => {
      // After a reset in the meantime, this payment no longer exists.
      if (paymentById(payment.id, state)) {
        decidePayment(payment, 'payment_accepted');
      }
    }, THINKING).unref();
  }
  if (outcome === 'lost') {
    const text = texts[payment.visitor.language];
    return barePage(text.title, html`<p class="card narrow">${text.lostPage}</p>`);
  }
  // While the bank has not decided, the member stays on this page.
  const location = outcome === 'undecided' ? `/sandbox${call.path}` : wayBack(payment, call);
  // Status 303 makes the browser fetch the next page with GET, so reloading it does not post the
  // outcome again.
  return { status: 303, headers: { location } };
}

/**
 * Wraps a handler so that it runs only with an existing payment; an unknown id gets 404.
 */
const withPayment =
  (answer: (payment: Payment, call: Call, state: State) => Reply) =>
  (call: Call, state: State): Reply => {
    const payment = paymentById(call.params['id'], state);
    return payment ? answer(payment, call, state) : { status: 404 };
  };

/** The payment provider. It knows amounts, but nothing about the shop. */
export const routes: Route[] = [
  { method: 'GET', path: '/payment/:id', handle: withPayment(page) },
  { method: 'POST', path: '/payment/:id', handle: withPayment(settle) },
];
