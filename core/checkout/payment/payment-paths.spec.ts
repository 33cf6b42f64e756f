/*
 * Searches rows of up to four events, shortest first, for one that orders or takes points twice,
 * leaves the member stuck or shows something untrue. `walk` replays a row with a fresh `Member`,
 * lets `check` judge the last event, and returns the state reached with the events possible there.
 * The test builds the longer rows from these. `check` compares what the page said with what
 * `outside` recorded.
 */
import { TestBed } from '@angular/core/testing';
import { SettingsService } from '../../programme/settings.service';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../../samples/program.samples';
import { DAY, Member, settled, type Outside } from './payment.testing';

/** Events in a row. One more takes three times as long. */
const DEPTH = 4;

type Event = [isPossible: (member: Member) => unknown, run: (member: Member) => unknown];

const transfer = (fate: Outside['fate']): Event => [
  ({ tab, outside }) => tab.choices && outside.isOnline,
  async (member) => {
    // The fate is meant for this press alone. It is put back afterwards, or a later press for the
    // card would inherit it.
    member.outside.fate = fate;
    await member.press('transfer');
    member.outside.fate = 'answered';
    if (fate === 'too late') member.tab.leave();
  },
];

/**
 * The names are part of the logic, as `isPress` and `check` select events by them. 'orders on
 * another device' begins with 'orders', so `check` holds it to the rules for presses, while
 * `isPress` does not count it as one.
 */
const events: Record<string, Event> = {
  'orders by transfer': transfer('answered'),
  'orders by transfer, which is refused': transfer('refused'),
  'orders by transfer, whose answer is lost': transfer('lost'),
  'orders by transfer, the API is slow, and the answer is lost': transfer('slow and lost'),
  'orders by transfer, and the line drops': transfer('cut off'),
  'orders by transfer, and closes the page': transfer('too late'),
  'goes to the bank': [({ tab }) => tab.choices, (member) => member.press('card')],
  'pays at the bank': [
    ({ tab, outside }) => tab.atBank && outside.isOnline,
    async (member) => member.tab.goTo(`/cart/status/${await member.decide(true)}`),
  ],
  'pays at the bank, and closes the window': [
    ({ tab, outside }) => tab.atBank && outside.isOnline,
    async (member) => {
      // The bank accepts, but the member then opens the cart and not the status page, so the
      // outcome does not arrive by that address.
      await member.decide(true);
      await member.tab.open();
    },
  ],
  'gives up at the bank': [
    ({ tab, outside }) => tab.atBank && outside.isOnline,
    async (member) => member.tab.goTo(`/cart/status/${await member.decide(false)}`),
  ],
  'opens the cart': [({ outside }) => outside.isOnline, ({ tab }) => tab.open()],
  'uses another window': [({ outside }) => outside.isOnline, (member) => member.switchTab()],
  'fills a new cart': [
    ({ outside }) => !outside.cart.isFilled,
    ({ outside, tab }) => {
      outside.cart.isFilled = true;
      tab.leave();
    },
  ],
  'chooses another delivery': [
    ({ outside, tab }) => tab.choices && outside.isOnline && !outside.cart.fee,
    ({ outside, tab }) => {
      // The page is opened again after the fee changes. 'changes the cart on another device' sets
      // the same fee without that, so a page can keep its old price, which `walk` notes as
      // `isChanged`.
      outside.cart.fee = 5;
      return tab.open();
    },
  ],
  'changes the cart on another device': [
    ({ outside }) => outside.cart.isFilled && !outside.cart.fee,
    ({ outside }) => (outside.cart.fee = 5),
  ],
  'orders on another device': [
    ({ outside }) => outside.cart.isFilled && outside.isOnline,
    ({ outside }) => outside.orderElsewhere(),
  ],
  'gets the line back': [
    ({ outside }) => !outside.isOnline,
    ({ outside }) => (outside.isOnline = true),
  ],
  'loses the next answer about points': [
    ({ outside }) => outside.burnFate === 'answered',
    ({ outside }) => (outside.burnFate = 'lost'),
  ],
  'loses the next answer about points, and the API is slow': [
    ({ outside }) => outside.burnFate === 'answered',
    ({ outside }) => (outside.burnFate = 'slow and lost'),
  ],
  'waits while the points are out of reach': [
    ({ outside }) => outside.hasPoints,
    ({ outside }) => (outside.hasPoints = false),
  ],
  'finds the points back': [
    ({ outside }) => !outside.hasPoints,
    ({ outside }) => (outside.hasPoints = true),
  ],
  'signs out and in': [({ outside }) => outside.isOnline, ({ tab }) => tab.signOutAndIn()],
  'waits for a day': [() => true, () => vi.setSystemTime(Date.now() + DAY + 1000)],
};

const isPress = (event: string) =>
  event.startsWith('orders by transfer') || event === 'goes to the bank';

/** Throws if the member was cheated, stuck or told something that is not so. */
function check(
  member: Member,
  event: string,
  before: { cartId?: number; isChanged: boolean; isHealthy: boolean },
): void {
  const { outside, tab } = member;
  const { orders, burns, statuses, cart } = outside;
  const said = tab.said.join(', ');
  const fault =
    (new Set(orders).size < orders.length && 'ordered twice') ||
    (new Set(burns).size < burns.length && 'points taken twice') ||
    (orders.some((id) => !burns.includes(id)) && 'ordered without the points') ||
    undefined;
  if (fault) throw new Error(fault);
  // The event may have changed the tab's cart, so the rules below look at the one it had before,
  // or at the current cart if it had none.
  const { cartId = cart.id } = before;
  const isOrdered = orders.includes(cartId);
  if (event.startsWith('orders') || event === 'goes to the bank') {
    if (said.includes('alert.fail') && isOrdered) throw new Error('says "failed" of an order');
    if (said.includes('alert.success') && !isOrdered) throw new Error('says "ordered" of a cart');
    if (said.includes('generic-error') && burns.includes(cartId))
      throw new Error('says that no points were taken');
    const isThrough = said.includes('alert.success') || tab.atBank;
    const isPlain = event === 'orders by transfer' || event === 'goes to the bank';
    // A page with an old price must not get a payment through, while a plain press with nothing
    // changed or broken must. In between, for instance offline with the right price, neither is
    // demanded.
    if (before.isChanged && isThrough) throw new Error('pays another amount than the page shows');
    if (before.isHealthy && !before.isChanged && isPlain && !isThrough)
      throw new Error(`stuck: ${said}`);
  } else if (said.includes('alert.success') && cart.isFilled) {
    throw new Error('announces a new cart as ordered');
  }
  const isPaid = statuses.get(cartId) === 'payment_accepted';
  if (event === 'goes to the bank' && tab.atBank && isOrdered && !isPaid)
    throw new Error('pays for a cart that is ordered by transfer');
  if (said.includes('paid: success') && !isPaid) throw new Error('says "paid"');
  if (said.includes('paid: error') && isPaid) throw new Error('says "not paid"');
}

async function walk(path: readonly string[]): Promise<{ state: string; next: string[] }> {
  // 'waits for a day' moves the fake clock, so each row sets it back to the same start.
  vi.setSystemTime(new Date(2026, 5, 1));
  const member = new Member();
  try {
    await member.tab.open();
    for (const [step, event] of path.entries()) {
      const { outside, tab } = member;
      // Noted before the event runs, because the event may change these very values.
      const isHealthy =
        outside.isOnline &&
        outside.hasPoints &&
        outside.burnFate === 'answered' &&
        tab.cartId !== outside.orderedElsewhere;
      // Prices are compared only if the tab shows the current cart and offers choices; otherwise
      // there is no price to hold against it.
      const isChanged =
        tab.cartId === outside.cart.id && !!tab.choices && tab.choices.price() !== outside.price;
      const before = { cartId: tab.cartId, isChanged, isHealthy };
      // Leaves `check` with only what the page says from this event on.
      tab.said.length = 0;
      // Skipped before a press, so that one press can follow another without `finish` between
      // them.
      if (!isPress(event)) outside.finish();
      await events[event][1](member);
      await settled();
      // Earlier steps were judged when the shorter rows were walked, and a row with a fault is not
      // made longer.
      if (step === path.length - 1) check(member, event, before);
    }
    const next = Object.keys(events).filter((event) => events[event][0](member));
    return { state: member.state, next };
  } finally {
    // Runs after a fault too: a thrown fault is an ordinary result here, and the search goes on
    // with the next row.
    member.tabs.forEach((tab) => tab.end());
  }
}

describe('whatever happens to a payment', () => {
  beforeEach(() => {
    // Only the date and intervals are faked; `setTimeout` and promises run for real.
    vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: {
        ...PROGRAM_DEFINITION_MOCK,
        modules: { point_reward: { is_enabled: true, value: null } },
      },
    });
  });
  afterEach(() => vi.useRealTimers());

  it('nothing is ordered or taken twice, no press is lost, and no page lies', async () => {
    /** The shortest way to each fault */
    const faults = new Map<string, string>();
    const known = new Set<string>();
    let paths: string[][] = [[]];
    for (let depth = 0; depth <= DEPTH; depth++) {
      const longer: string[][] = [];
      for (const path of paths) {
        try {
          const { state, next } = await walk(path);
          // Rows that end in the same state share their future, so only the first is extended.
          // This relies on `member.state` holding everything that matters later: a difference it
          // omits would cut rows off unseen.
          if (known.has(state)) continue;
          known.add(state);
          longer.push(...next.map((event) => [...path, event]));
        } catch (fault) {
          // Any error thrown during a walk lands here, also one from an event itself, and is
          // listed by its message. As shorter rows come first, the row kept for a message is among
          // the shortest.
          const text = (fault as Error).message;
          if (!faults.has(text)) faults.set(text, path.join(', '));
        }
      }
      paths = longer;
    }
    expect(Object.fromEntries(faults)).toEqual({});
  }, 240_000);
});
