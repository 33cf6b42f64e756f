import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { answerOf } from '../../api/api-answer';
import type { Cart } from '../../cart/cart.model';
import { RewardPointsService } from '../../opt-ins/reward-points.service';
import { ModulesService } from '../../programme/modules.service';
import { AlertService } from '../../screens/alerts/alert.service';
import { TemplateService } from '../../screens/template.service';
import { PaymentMemoryService } from './payment-memory.service';

const TOO_FEW_POINTS = 'user.rewardpoints.burn.not_enought_points';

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
      await firstValueFrom(this.points.burnCartPoints());
    } catch (failure) {
      this.explain(failure);
      return false;
    }
    await this.memory.burn(cart);
    this.points.fetchPoints();
    return true;
  }

  private explain(failure: unknown): void {
    if (answerOf(failure)?.message_code !== TOO_FEW_POINTS) {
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
