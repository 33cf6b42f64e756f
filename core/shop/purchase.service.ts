/*
 * Takes a purchase through a check of the reward points, an edit of the cart and a reading of the
 * answer. If the points do not suffice, a dialog opens and the cart is left alone. Refusals arrive
 * as emitted outcomes, not as errors of the stream, so a caller tells them apart by value.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { map, of, switchMap, type Observable } from 'rxjs';
import { UNKNOWN_FAILURE, type ApiAnswer } from '../api/api-answer';
import { FailureText } from '../api/failure-text';
import { CartEditService } from '../cart/cart-edit.service';
import { EditCart } from '../cart/cart.actions';
import type { QuantitySelectorError } from '../cart/quantity';
import { selectCart } from '../cart/shop.selectors';
import { RewardPointsService } from '../points/reward-points.service';
import { ModulesService } from '../programme/modules.service';
import { translateText } from '../screens/alerts/alert-message';
import { TemplateService } from '../screens/template.service';
import { duringSession } from '../session/during-session';
import type { VensaOffer } from './dynamic-price.service';
import type { Product } from './shop.model';

const MAX_IN_ONE_ORDER = 'shop.error.max_product_per_command_reached';

export interface Purchase {
  product: Product;
  quantity: number;
  offer?: VensaOffer | null;
  /** Price of a quantity in reward points */
  pointsOf: (quantity: number) => number;
}

/** "explained": a dialog has already explained the refusal. */
export type PurchaseOutcome = 'added' | 'explained' | QuantitySelectorError;

/** Adds products to the main cart, if the member has enough reward points. */
@Injectable({ providedIn: 'root' })
export class PurchaseService {
  private readonly cartEdits = inject(CartEditService);
  private readonly failureText = inject(FailureText);
  private readonly modules = inject(ModulesService);
  private readonly rewardPoints = inject(RewardPointsService);
  private readonly store = inject(Store);
  private readonly templates = inject(TemplateService);
  private readonly translations = inject(TranslateService);

  private readonly cart = this.store.selectSignal(selectCart);

  /** Emits the outcome of this purchase, unless the member signs out first. */
  buy(purchase: Purchase): Observable<PurchaseOutcome> {
    // Without the points module there is nothing to check, and the purchase goes straight to the
    // cart.
    return this.modules.checkModulesEnabled(['point_reward']).pipe(
      switchMap((isEnabled) =>
        isEnabled ? this.rewardPoints.coversNow(purchase.pointsOf(purchase.quantity)) : of(true),
      ),
      switchMap((isAffordable) => {
        if (isAffordable) return this.addToCart(purchase);
        const isCovered = (count: number) => this.rewardPoints.covers(purchase.pointsOf(count));
        // Looks for the largest smaller quantity that the points cover, one step at a time, since
        // pointsOf can be any function. If 5 are asked for and 2 are covered, it tries 4, 3 and 2.
        let affordable = purchase.quantity - 1;
        while (affordable > 0 && !isCovered(affordable)) affordable--;
        // A quantity below the product's minimum could not be ordered: with min_qty 3, the 2 found
        // above become 0.
        if (affordable < (purchase.product.min_qty ?? 0)) affordable = 0;
        this.templates.openModal('sorryCartRewardPointsModal', {
          data: { type: 'product', affordable },
          panelClass: 'ma-panel-class',
        });
        return of('explained' as const);
      }),
      duringSession(this.store),
    );
  }

  private addToCart({ product, quantity, offer }: Purchase): Observable<PurchaseOutcome> {
    // The price of a dated offer goes before that of the product, even if it is 0. The dates are
    // added only with an offer.
    const edit = EditCart({
      product,
      quantity,
      mode: 'add',
      value: offer?.price_public ?? product.price_vat_normal,
      ...(offer && { start_date: offer.start_date, end_date: offer.end_date }),
    });
    return this.cartEdits
      .edit(edit)
      .pipe(map((outcome) => (outcome.isDone ? 'added' : this.errorOf(product, outcome.answer))));
  }

  private errorOf(product: Product, answer: ApiAnswer | null): QuantitySelectorError {
    const reason = this.failureText.reason(answer, { messageFirst: true }) ?? UNKNOWN_FAILURE;
    const message = translateText(this.translations, reason);
    const { max_qty: limit } = (answer?.content ?? {}) as { max_qty?: number };
    // Without a limit in the answer the cart_max error could not be filled in, so such a refusal
    // becomes other_error, with its message.
    if (answer?.message_code !== MAX_IN_ONE_ORDER || limit === undefined) {
      return { type: 'other_error', limit: 0, message };
    }
    // Adds up the lines of this product, as it can be in the cart more than once: lines of 2 and 1
    // give 3. A cart that is not loaded counts as 0.
    const cartQuantity = (this.cart()?.cart_details ?? [])
      .filter((line) => line.product?.id === product.id)
      .reduce((count, line) => count + line.quantity, 0);
    return { type: 'cart_max', limit, cartQuantity, productName: product.title, message };
  }
}
