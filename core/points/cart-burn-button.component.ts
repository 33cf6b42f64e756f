/*
 * Chooses between two dialogs by whether the balance covers the cart, and passes the member's
 * answer on as an output. A click first has RewardPointsService check the points, then opens the
 * dialog with the cart as it was before that wait, and emits once the dialog closes.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  output,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import type { Cart } from '../cart/cart.model';
import { TemplateService } from '../screens/template.service';
import { RewardPointsService } from './reward-points.service';

/**
 * Asks for the member's consent before the payment takes the points of the cart. For cart summaries, which
 * listen to `burnConsentGiven`.
 */
@Component({
  selector: 'core-reward-point-cart-burn-button',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultRewardPointCartBurnButtonComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly rewardPoints = inject(RewardPointsService);
  private readonly templates = inject(TemplateService);

  readonly cart = input.required<Pick<Cart, 'totalRewardPoints'>>();
  readonly disabled = input(false);

  readonly burnConsentGiven = output<boolean>();

  protected readonly points = toSignal(this.rewardPoints.points$, { requireSync: true });

  private isOpening = false;

  protected async onBurnPointsClick(): Promise<void> {
    if (this.isOpening) return;
    // Set before the first wait, so that a second click during the balance check opens no second
    // dialog.
    this.isOpening = true;
    const cart = this.cart();
    const isEnough = await this.rewardPoints.coversNow(cart.totalRewardPoints ?? 0);
    this.isOpening = false;
    // The check may send a request and outlast the component.
    if (this.destroyRef.destroyed) return;
    // Without a result, as after a click on the backdrop, the output gives false. If the component
    // is destroyed first, nothing is emitted.
    this.templates
      .openModal<{ success?: boolean }>(
        isEnough ? 'burnCartRewardPointsModal' : 'sorryCartRewardPointsModal',
        { data: { cart }, panelClass: 'cart_burn_modal' },
      )
      .afterClosed()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((result) => this.burnConsentGiven.emit(result?.success === true));
  }
}
