/*
 * Runs the button and the modal that spend reward points on an offer, with a fake network and with
 * mocks for the dialog, the alerts and the templates. Each test calls start(), which signs a
 * member in, then presses or confirms and answers the requests by hand in the order in which they
 * must occur. If a partner with a slug is loaded, a confirmation first reads that partner again
 * and only then burns; without one the burn request goes out at once. Results are read from the
 * mocks and from the state that OfferUsesService keeps for the offer.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { Subject } from 'rxjs';
import { RewardPointsService } from '../../../points/reward-points.service';
import { AlertService } from '../../../screens/alerts/alert.service';
import { TemplateService } from '../../../screens/template.service';
import { LoginCheckSuccess } from '../../../session/login.actions';
import { LogoutSuccess } from '../../../session/logout.actions';
import { startSession } from '../../../session/session.testing';
import type { OfferDetail, PartnerDetail } from '../../partner.model';
import { PartnerService } from '../../partner.service';
import { OfferUsesService } from '../offer-uses.service';
import { DefaultRewardPointOfferBurnButtonComponent } from './reward-point-offer-burn-button.component';
import { DefaultRewardPointOfferBurnModalComponent } from './reward-point-offer-burn-modal.component';

@Component({
  selector: 'app-button',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class ButtonComponent extends DefaultRewardPointOfferBurnButtonComponent {
  /**
   * An arrow function in a field keeps `this`, and it returns the handler's result so that a test
   * can await it.
   */
  readonly press = () => this.onBurnPointsClick();
}

/**
 * onBurn and isBurning are protected in the base class, so this subclass hands them to the tests
 * under public names.
 */
@Component({ selector: 'app-modal', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class ModalComponent extends DefaultRewardPointOfferBurnModalComponent {
  readonly confirm = () => this.onBurn();
  readonly isBusy = () => this.isBurning();
}

/**
 * The price of 100 is what the member agrees to in these tests. Balances of 100 and 99 lie on
 * either side of it.
 */
const offer = { id: 9, partner_id: 7, reward_points_needed: 100 } as OfferDetail;

describe('reward points for an offer', () => {
  const alerts = { error: vi.fn(), show: vi.fn() };
  // Stands for the dialog's beforeClosed(). A Subject replays nothing, so a close in one test does
  // not reach a modal that confirms in a later test.
  const closed$ = new Subject<void>();
  const dialog = { close: vi.fn(), beforeClosed: () => closed$ };
  const templates = { openModal: vi.fn() };

  // Must run before anything else is injected, because TestBed refuses new providers once it has
  // created an instance. The mocks are shared by the whole block, so their calls are cleared here;
  // otherwise counts such as toHaveBeenCalledOnce would include earlier tests.
  function start() {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertService, useValue: alerts },
        { provide: MatDialogRef, useValue: dialog },
        { provide: MAT_DIALOG_DATA, useValue: { offer } },
        { provide: TemplateService, useValue: templates },
      ],
    });
    const session = startSession([]);
    session.store.dispatch(LoginCheckSuccess({ user: { id: 5 }, token: 'T' }));
    // Called once so that entries from the sign-in do not count later: the first test expects one
    // entry or none after the click.
    session.heard();
    return session;
  }

  // Two of the tests fake the timers; without this, the tests after them would run on a stopped
  // clock.
  afterEach(() => vi.useRealTimers());

  // A balance of 100 covers the price, 99 is one short, and an unknown balance (null) still leads
  // to the confirmation. A preview opens no dialog, and the offer is unlocked without points.
  it.each([
    [100, offer, 'burnOfferRewardPointsModal'],
    [99, offer, 'sorryOfferRewardPointsModal'],
    [null, offer, 'burnOfferRewardPointsModal'],
    [0, { ...offer, isForPreview: true }, undefined],
  ])('opens the right dialog with %s points', async (value, given, key) => {
    const { heard } = start();
    vi.spyOn(TestBed.inject(RewardPointsService), 'balanceBefore').mockResolvedValue(99);
    TestBed.inject(RewardPointsService).points$.next(value === null ? null : { value });
    const fixture = TestBed.createComponent(ButtonComponent);
    fixture.componentRef.setInput('offer', given);
    await fixture.componentInstance.press();
    expect(templates.openModal.mock.calls[0]?.[0]).toBe(key);
    expect(heard()).toHaveLength(key ? 1 : 0);
    // The unlocked state is found through another object with the same id, since the preview case
    // presses with a copy. Where a dialog opens, the offer stays locked because nobody has
    // confirmed yet.
    expect(TestBed.inject(OfferUsesService).of(offer).isOpen).toBe(key ? undefined : true);
  });

  // The second confirm returns at the isBurning check. If it did not, expectOne would find two
  // requests and fail.
  it('burns the points once and unlocks the offer before the partner is reloaded', () => {
    const { network } = start();
    const modal = TestBed.createComponent(ModalComponent).componentInstance;
    modal.confirm();
    modal.confirm();
    network.expectOne(({ url }) => url.endsWith('/reward-points/burn/9')).flush({});
    // The dialog closes with no result, from the complete handler that runs after the offer has
    // been opened.
    expect(dialog.close).toHaveBeenCalledWith();
    expect(TestBed.inject(OfferUsesService).of(offer).isOpen).toBe(true);
  });

  // The steps follow a real close: beforeClosed emits, the component is destroyed, and only then
  // does the answer arrive. The request must survive the first two, since flushing a cancelled one
  // throws. The destroyed component then reports through the alert.
  it('tells a member who closes the dialog too late that the points are spent', () => {
    const { network } = start();
    const fixture = TestBed.createComponent(ModalComponent);
    fixture.componentInstance.confirm();
    closed$.next();
    fixture.destroy();
    network.expectOne(({ url }) => url.endsWith('/reward-points/burn/9')).flush({});
    expect(alerts.show).toHaveBeenCalledExactlyOnceWith('ZELBO.reward-point.burn.already_spent');
  });

  // A price of 600 against the agreed 100 stops the burn with a message. An offer that no longer
  // needs points is unlocked without a burn or a message. In the other cases the new record shows
  // no different price, so the burn goes ahead at the agreed one.
  it.each([
    [
      'costs more by now',
      { reward_points_needed: 600 },
      false,
      'ZELBO.reward-point.burn.new_price',
    ],
    ['is unlocked by now', { reward_points_access_needed: false }, false, undefined],
    ['costs the same', {}, true, undefined],
    ['has no price', { reward_points_needed: undefined }, true, undefined],
    ['is missing', { id: 8 }, true, undefined],
    ['cannot be read', null, true, undefined],
  ])(
    'spends only the points that the member agreed to: an offer that %s',
    (_, change, isBurned, said) => {
      const { network } = start();
      const { partnerDetail$ } = TestBed.inject(PartnerService);
      const record = { ...offer, reward_points_access_needed: true };
      partnerDetail$.next({ id: 7, slug: 'lodge', offers: [record] } as PartnerDetail);
      TestBed.createComponent(ModalComponent).componentInstance.confirm();
      // The loaded partner's slug makes the modal read the record again before it spends. The
      // change is laid over the offer, so an id of 8 means that offer 9 is absent from the list;
      // null is sent as the whole body.
      network
        .expectOne(({ url }) => url.includes('lodge'))
        .flush(change && { id: 7, offers: [{ ...record, ...change }] });
      // match() returns an empty list where expectOne would fail, so one test body serves both the
      // burned and the unburned cases.
      const burns = network.match(({ url }) => url.endsWith('/reward-points/burn/9'));
      expect(burns).toHaveLength(isBurned ? 1 : 0);
      burns.forEach((burn) => burn.flush({}));
      // Both ways lead to exactly one close: complete after an unlock, refuse() after a changed
      // price.
      expect(dialog.close).toHaveBeenCalledOnce();
      expect(alerts.show.mock.calls).toEqual(said ? [[said]] : []);
    },
  );

  // Until the burn is sent, closing the dialog or forgetting the partner still stops everything.
  it.each([
    ['closes the dialog', () => closed$.next()],
    ['leaves the page', () => TestBed.inject(PartnerService).forgetPartner()],
  ])('spends nothing if the member %s before the price is read', (_, change) => {
    const { network } = start();
    const partner = { id: 7, slug: 'lodge', offers: [offer] } as PartnerDetail;
    TestBed.inject(PartnerService).partnerDetail$.next(partner);
    TestBed.createComponent(ModalComponent).componentInstance.confirm();
    change();
    network
      .match(({ url }) => url.includes('lodge'))
      .forEach((read) => {
        // Flushing a cancelled request throws. The test accepts either a cancelled read or an
        // answer that is ignored, as long as no burn follows.
        if (!read.cancelled) read.flush(partner);
      });
    network.expectNone(({ url }) => url.includes('/burn/9'));
    expect(TestBed.inject(OfferUsesService).of(offer).isOpen).toBeUndefined();
  });

  // The partner as it looks while the offer still needs points. It serves as the price check
  // before the burn and as one of the answers after it.
  const locked = { id: 7, offers: [{ ...offer, reward_points_access_needed: true }] };
  // The burn fails without an answer, so the points may be gone. The partner is read again to find
  // out, but neither a 500 nor a record that still shows the offer as locked settles it.
  it.each([
    ['cannot be loaded at once', null, 500],
    ['does not show it yet', locked, 200],
  ])('takes no points twice after a lost answer if the partner %s', async (_, partner, status) => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const { network } = start();
    // Each call requires exactly one matching open request and takes it off the list, so the calls
    // also check the order: price, burn, then partner again.
    const answer = (part: string) => network.expectOne(({ url }) => url.includes(part));
    const { partnerDetail$ } = TestBed.inject(PartnerService);
    partnerDetail$.next({ id: 7, slug: 'lodge' } as PartnerDetail);
    const modal = TestBed.createComponent(ModalComponent).componentInstance;
    modal.confirm();
    answer('lodge').flush(locked);
    answer('/burn/9').error(new ProgressEvent('error'));
    answer('lodge').flush(partner, { status, statusText: 'Answer' });
    expect(dialog.close).not.toHaveBeenCalled();
    expect(alerts.error).toHaveBeenCalledExactlyOnceWith('ZELBO.cart.payment.points_unknown');

    // Lets the pause of 1500 milliseconds end. While isBurning is true, the second confirm would
    // return without doing anything.
    vi.runAllTimers();
    // The member leaves the partner's page, and returns.
    TestBed.inject(OfferUsesService).forget();
    modal.confirm();
    // The second attempt reads the partner before it sends anything. The record now shows the
    // offer as unlocked, so the first burn did succeed and no second one may follow.
    answer('lodge').flush({ id: 7, offers: [{ ...offer, reward_points_access_needed: false }] });
    await vi.waitFor(() => expect(dialog.close).toHaveBeenCalled());
    network.expectNone(({ url }) => url.includes('/burn/9'));
    // The one close belongs to the second attempt and the one error to the first.
    expect([dialog.close.mock.calls.length, alerts.error.mock.calls.length]).toEqual([1, 1]);
  });

  // After the sign-out, unlock() completes without a value. The next handler therefore never opens
  // the offer, and complete alone closes the dialog.
  it('sends nothing after a sign-out and closes', () => {
    const { network, store } = start();
    const modal = TestBed.createComponent(ModalComponent).componentInstance;
    store.dispatch(LogoutSuccess());
    modal.confirm();
    network.expectNone(({ url }) => url.includes('/reward-points/burn/'));
    expect(dialog.close).toHaveBeenCalledOnce();
    expect(TestBed.inject(OfferUsesService).of(offer).isOpen).toBeUndefined();
  });

  // Only the code for too few points closes this dialog and opens the other one. Another code, or
  // an empty body without any code, gives an error message and leaves the dialog open for a retry.
  it.each([
    ['user.rewardpoints.burn.not_enought_points', true],
    ['user.rewardpoints.burn.provider_error', false],
    [undefined, false],
  ])('allows a retry or opens the other dialog after the refusal "%s"', (message_code, isSorry) => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const { network } = start();
    const modal = TestBed.createComponent(ModalComponent).componentInstance;
    modal.confirm();
    network
      .expectOne(({ url }) => url.endsWith('/burn/9'))
      .flush(message_code ? { message_code } : null, { status: 400, statusText: 'Refused' });
    expect(dialog.close).toHaveBeenCalledTimes(isSorry ? 1 : 0);
    expect(templates.openModal).toHaveBeenCalledTimes(isSorry ? 1 : 0);
    expect(alerts.error).toHaveBeenCalledTimes(isSorry ? 0 : 1);
    // The timer starts before the reason for the failure is examined, so the button is held in all
    // three cases. It is released once the full 1500 milliseconds have passed.
    expect(modal.isBusy()).toBe(true);
    vi.advanceTimersByTime(1500);
    expect(modal.isBusy()).toBe(false);
  });
});
