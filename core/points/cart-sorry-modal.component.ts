import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { MAT_DIALOG_DATA } from '@angular/material/dialog';
import { RewardPointsService } from './reward-points.service';

export type PointsUse = 'cart' | 'product' | 'payment';

interface SorryData {
  type?: PointsUse;
  /** How many of a product the points suffice for */
  affordable?: number;
}

/** Shown when the member has too few points for the discounts of the main shop. */
@Component({
  selector: 'core-reward-point-cart-sorry-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultRewardPointCartSorryModalComponent {
  protected readonly points = toSignal(inject(RewardPointsService).points$, { requireSync: true });
  private readonly data = inject<SorryData | null>(MAT_DIALOG_DATA, { optional: true });
  protected readonly type = this.data?.type ?? 'cart';
  protected readonly affordable = this.data?.affordable ?? 0;
}
