import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { EmptyError, firstValueFrom, timeout } from 'rxjs';
import { isVerdict } from '../../api/api-answer';
import type { Cart } from '../../cart/cart.model';
import { isShortOfPoints, RewardPointsService } from '../../points/reward-points.service';
import { ModulesService } from '../../programme/modules.service';
import { AlertService } from '../../screens/alerts/alert.service';
import { TemplateService } from '../../screens/template.service';
import { PaymentMemoryService } from './payment-memory.service';

const PATIENCE = 30_000;
/** Milliseconds that the payment waits for an unknown balance */
const BALANCE_PATIENCE = 5000;

/** Burns the reward points that the main cart's discounts cost. */
@Injectable({ providedIn: 'root' })
export class CartPointsService {
  private readonly alerts = inject(AlertService);
  private readonly locks = inject(DOCUMENT).defaultView?.navigator.locks as LockManager | undefined;
  private readonly memory = inject(PaymentMemoryService);
  private readonly modules = inject(ModulesService);
  private readonly points = inject(RewardPointsService);
  private readonly templates = inject(TemplateService);

  /** Burns the points once per cart. Returns false if that failed; the member has seen why. */
  async burn(cart: Cart): Promise<boolean> {
    const isOn = await firstValueFrom(this.modules.checkModulesEnabled(['point_reward']));
    if (!isOn) return true;
    const burn = () => this.burnOnce(cart);
    // Two tabs may confirm at once. Older browsers and plain HTTP have no locks.
    return this.locks ? this.locks.request('cart-points', burn) : burn();
  }

  private async burnOnce(cart: Cart): Promise<boolean> {
    if (await this.memory.hasBurned(cart)) return true;
    try {
      if (!(await this.wasTaken(cart))) await this.take(cart);
    } catch (failure) {
      // The request ends without a value after a sign-out.
      if (!(failure instanceof EmptyError)) await this.explain(failure, cart);
      return false;
    }
    await this.memory.burn(cart);
    this.points.fetchPoints();
    return true;
  }

  private async take(cart: Cart): Promise<void> {
    await this.memory.startBurn(cart, await this.getBalance());
    try {
      await firstValueFrom(this.points.burnCartPoints().pipe(timeout(PATIENCE)));
    } catch (failure) {
      const isLost = !isVerdict(failure) && !(failure instanceof EmptyError);
      if (isLost && (await this.wasTaken(cart))) return;
      await this.memory.cancelBurn();
      throw failure;
    }
  }

  /** Null if it cannot be read. */
  private async getBalance(): Promise<number | null> {
    const known = this.points.points$.value;
    const read = () => firstValueFrom(this.points.readBalance().pipe(timeout(BALANCE_PATIENCE)));
    return (known ?? (await read().catch(() => null)))?.value ?? null;
  }

  /**
   * Compares the balance to find out whether a burn without an answer took the points. Fails if that stays
   * unknown: the points must not be taken again.
   */
  private async wasTaken(cart: Cart): Promise<boolean> {
    const open = await this.memory.openBurn(cart);
    if (!open) return false;
    if (open.balance === null) throw new Error('The balance before the burn is unknown.');
    const { value } = await firstValueFrom(this.points.readBalance().pipe(timeout(PATIENCE)));
    return value <= open.balance - (cart.totalRewardPoints ?? 1);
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
    const isUnknown = (await this.memory.openBurn(cart)) !== null;
    this.alerts.error(
      isUnknown ? 'ZELBO.cart.payment.points_unknown' : 'ZELBO.reward-point.burn.generic-error',
    );
  }
}
