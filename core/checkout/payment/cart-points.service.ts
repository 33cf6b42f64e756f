import { inject, Injectable } from '@angular/core';
import { firstValueFrom, map } from 'rxjs';
import type { Cart } from '../../cart/cart.model';
import { isShortOfPoints, RewardPointsService } from '../../points/reward-points.service';
import { ModulesService } from '../../programme/modules.service';
import { AlertService } from '../../screens/alerts/alert.service';
import { TemplateService } from '../../screens/template.service';
import { PaymentMemoryService } from './payment-memory.service';

/** The reward points that the main cart's discounts cost. */
@Injectable({ providedIn: 'root' })
export class CartPointsService {
  private readonly alerts = inject(AlertService);
  private readonly memory = inject(PaymentMemoryService);
  private readonly modules = inject(ModulesService);
  private readonly points = inject(RewardPointsService);
  private readonly templates = inject(TemplateService);

  /** Takes them, once a cart. False: they cannot be had, and the member knows. */
  async burn(cart: Cart): Promise<boolean> {
    const isOn = await firstValueFrom(this.modules.checkModulesEnabled(['point_reward']));
    if (!isOn || (await this.memory.hasBurned(cart))) return true;
    try {
      const burnt$ = this.points.burnCartPoints().pipe(map(() => true));
      // The member may have signed out meanwhile.
      if (!(await firstValueFrom(burnt$, { defaultValue: false }))) return false;
    } catch (failure) {
      this.explain(failure);
      return false;
    }
    await this.memory.burn(cart);
    this.points.fetchPoints();
    return true;
  }

  private explain(failure: unknown): void {
    if (!isShortOfPoints(failure)) {
      this.alerts.show({ error: 'ZELBO.reward-point.burn.generic-error' });
      return;
    }
    this.points.fetchPoints(true);
    this.templates.openModal('sorryCartRewardPointsModal', {
      data: { type: 'payment' },
      panelClass: 'ma-panel-class',
    });
  }
}
