/*
 * Checks that requests which must not take effect twice are sent a single time when the connection
 * is lost. The list pairs a name with a function that creates the request, called only after the
 * test has set up its session. countOf breaks off the attempts it finds in five rounds of one
 * second and returns their number: 1 for the listed requests, 5 for an ordinary read.
 */
import { TestBed } from '@angular/core/testing';
import type { Observable } from 'rxjs';
import { PersonalInformationService } from '../account/personal-information.service';
import { CartService } from '../cart/cart.service';
import { VensaCartService } from '../cart/vensa-cart.service';
import { addressOf } from '../checkout/checkout.testing';
import { DeliveryService } from '../checkout/delivery.service';
import { GiftCodeService } from '../checkout/gift-code.service';
import { PaymentService } from '../checkout/payment.service';
import { DonationService } from '../points/donation.service';
import { RewardPointsService } from '../points/reward-points.service';
import { RegisterService } from '../registration/register.service';
import { AuthenticationService } from '../session/authentication.service';
import { LoginCheckSuccess } from '../session/login.actions';
import { startSession } from '../session/session.testing';

/**
 * Add each request here that makes an account, an order or another record, takes points, uses up a code or a password, or
 * changes a quantity by a difference.
 */
const once: [string, () => Observable<unknown>][] = [
  [
    'a change of the password',
    () => {
      const passwords = { current_password: 'old', new_password: 'new', confirm_password: 'new' };
      return TestBed.inject(PersonalInformationService).updatePasswordChange(passwords);
    },
  ],
  ['a transfer', () => TestBed.inject(PaymentService).offlinePayment(41, 'transfer')],
  ['the order of a free cart', () => TestBed.inject(PaymentService).submitFreeCart()],
  ['points for a cart', () => TestBed.inject(RewardPointsService).burnCartPoints()],
  ['points for an offer', () => TestBed.inject(RewardPointsService).burnOfferPoints({ id: 3 })],
  ['a donation', () => TestBed.inject(DonationService).participate(5, 100, false)],
  ['a gift code', () => TestBed.inject(GiftCodeService).submitGiftCode('MERCI', 'T')],
  ['a registration', () => TestBed.inject(RegisterService).register({})],
  ['another ticket', () => TestBed.inject(VensaCartService).saveProduct(1, 'A', 1, 'add')],
  ['the holder of a ticket', () => TestBed.inject(CartService).saveProductPersonalization(8, {})],
  [
    'a new password',
    () => TestBed.inject(AuthenticationService).resetPassword({ token: 'T', password: 'new' }),
  ],
  ['a new address', () => TestBed.inject(DeliveryService).saveAddress(addressOf(1), 'billing')],
];

describe('after a lost connection', () => {
  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  /** How often the request reaches the network */
  function countOf(ask: () => Observable<unknown>): number {
    // Comes before the session and the request, so that retries wait on the fake clock.
    vi.useFakeTimers();
    const { store, network } = startSession([]);
    store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    // The failure is expected to reach the caller; without a handler, RxJS would report it as an
    // unhandled error.
    const request = ask().subscribe({ error: () => undefined });
    let count = 0;
    for (let second = 0; second < 5; second++) {
      // match returns the requests open at this moment. A retry sent at once during the loop is
      // therefore counted in the next round, which makes five attempts in five rounds.
      for (const call of network.match(() => true)) {
        count++;
        call.error(new ProgressEvent('error'));
      }
      vi.advanceTimersByTime(1000);
    }
    // Stops a request that would go on retrying.
    request.unsubscribe();
    return count;
  }

  it.each(once)('%s is not sent again', (_, ask) => {
    expect(countOf(ask)).toBe(1);
  });

  it('other requests are', () => {
    // The counter-check: it proves that this set-up does retry, so a count of 1 above comes from
    // the request itself.
    expect(countOf(() => TestBed.inject(DeliveryService).getAddresses('billing'))).toBe(5);
  });
});
