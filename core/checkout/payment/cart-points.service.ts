import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { EmptyError, firstValueFrom, timeout } from 'rxjs';
import { isVerdict } from '../../api/api-answer';
import { wasCarriedOut } from '../../api/lost-answer';
import type { Cart } from '../../cart/cart.model';
import { isShortOfPoints, RewardPointsService } from '../../points/reward-points.service';
import { ModulesService } from '../../programme/modules.service';
import { AlertService } from '../../screens/alerts/alert.service';
import { TemplateService } from '../../screens/template.service';
import { PaymentMemoryService } from './payment-memory.service';
import { pointsLeft, pointsOf } from './payment-record';

const PATIENCE = 30_000;

/** Burns the reward points that the main cart's discounts cost. */
@Injectable({ providedIn: 'root' })
export class CartPointsService {
  private readonly alerts = inject(AlertService);
  private readonly locks = inject(DOCUMENT).defaultView?.navigator.locks as LockManager | undefined;
  private readonly memory = inject(PaymentMemoryService);
  private readonly modules = inject(ModulesService);
  private readonly points = inject(RewardPointsService);
  private readonly templates = inject(TemplateService);

  /**
   * Burns the points once per cart. Returns false if that failed, and the member has seen why, or if the payment is
   * no longer wanted.
   */
  async burn(cart: Cart, isWanted: () => boolean): Promise<boolean> {
    const isOn = await firstValueFrom(this.modules.checkModulesEnabled(['point_reward']));
    if (!isOn) return true;
    const burn = () => this.burnOnce(cart, isWanted);
    // Two tabs may confirm at once. Older browsers and plain HTTP have no locks.
    return this.locks ? this.locks.request('cart-points', burn) : burn();
  }

  private async burnOnce(cart: Cart, isWanted: () => boolean): Promise<boolean> {
    try {
      if (await this.wereTaken(cart)) return true;
      if (!isWanted()) return false;
      await this.memory.tellPoints(cart, 'kept');
      await this.take(cart);
    } catch (failure) {
      // The request ends without a value after a sign-out.
      if (!(failure instanceof EmptyError)) await this.explain(failure, cart);
      return false;
    }
    this.points.fetchPoints();
    return true;
  }

  /** The balance tells later whether a burn without an answer took the points: without it, none starts. */
  private async take(cart: Cart): Promise<void> {
    const balance = await this.balanceBefore(cart);
    if (balance !== null) await this.memory.tellPoints(cart, 'asked', balance);
    try {
      await firstValueFrom(this.points.burnCartPoints().pipe(timeout(PATIENCE)));
      await this.memory.tellPoints(cart, 'taken');
    } catch (failure) {
      await this.memory.tellPoints(cart, isVerdict(failure) ? 'kept' : 'lost');
      if (failure instanceof EmptyError || !(await this.wereTaken(cart, true))) throw failure;
    }
  }

  /** Null if the cart costs no points, or does not tell and the balance cannot be read. */
  private async balanceBefore({ totalRewardPoints: cost }: Cart): Promise<number | null> {
    if (cost === 0) return null;
    try {
      return await this.points.balanceBefore();
    } catch (failure) {
      if (cost || failure instanceof EmptyError) throw failure;
      return null;
    }
  }

  /**
   * Fails if that stays unknown: the points must not be taken again. `looksOnce` is for a fresh loss: false
   * may then mean "not yet".
   */
  private async wereTaken(cart: Cart, looksOnce = false): Promise<boolean> {
    const payment = await this.memory.read();
    const state = pointsOf(payment, cart);
    if (state !== 'asked') return state === 'taken';
    const look = () => this.points.wereTaken(pointsLeft(payment, cart) || 1, payment?.balance ?? 0);
    const wereTaken = await (looksOnce ? look() : wasCarriedOut(payment?.pointsSince ?? 0, look));
    if (wereTaken) await this.memory.tellPoints(cart, 'taken');
    return wereTaken;
  }

  private async explain(failure: unknown, cart: Cart): Promise<void> {
    if (isShortOfPoints(failure)) {
      this.points.fetchPoints(true);
      this.templates.openModal('sorryCartRewardPointsModal', {
        data: { type: 'payment' },
        panelClass: 'ma-panel-class',
      });
      return;
    }
    const isUnknown = pointsOf(await this.memory.read(), cart) === 'asked';
    this.alerts.error(
      isUnknown ? 'ZELBO.cart.payment.points_unknown' : 'ZELBO.reward-point.burn.generic-error',
    );
  }
}
