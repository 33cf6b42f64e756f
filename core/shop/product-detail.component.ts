import { Location } from '@angular/common';
import { HttpErrorResponse } from '@angular/common/http';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  linkedSignal,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { catchError, filter, map, of, take, tap, throwError, type Observable } from 'rxjs';
import { UNKNOWN_FAILURE, type ApiAnswer } from '../api/api-answer';
import { EditCart, EditCartFailure, EditCartSuccess } from '../cart/cart.actions';
import { CartType } from '../cart/cart.model';
import type { QuantitySelectorError } from '../cart/quantity';
import { selectCart, selectShop } from '../cart/shop.selectors';
import { TrackingService } from '../consent/tracking.service';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';
import { selectSelectedLang } from '../languages/lang.selectors';
import { RewardPointsService } from '../opt-ins/reward-points.service';
import { ModulesService } from '../programme/modules.service';
import { lessPercent, pointsFor, toCents, toEuros } from '../programme/money';
import { SettingsService } from '../programme/settings.service';
import { translateText } from '../screens/alerts/alert-message';
import { AlertService } from '../screens/alerts/alert.service';
import { pageRecord } from '../screens/page-record';
import { TemplateService } from '../screens/template.service';
import { duringSession } from '../session/during-session';
import { selectAuthenticatedUser } from '../session/user.selectors';
import { dayText } from '../texts/day-text';
import { capitalize } from '../texts/text';
import { DynamicPriceService, type PickedOffer } from './dynamic-price.service';
import { FamilyService } from './family.service';
import type { AddedToCart } from './product-cart-navigation.component';
import { followProductFamily } from './product-family';
import { ProductService } from './product.service';
import { ShopSearchService } from './shop-search.service';
import {
  VALIDITY_TYPE_NO_VALIDITY,
  VENSA_RETAILER,
  type Product,
  type Retailer,
} from './shop.model';

const PAPERS = [
  { kind: 'cgv', text: 'ZELBO.product.detail.see_cgv_file' },
  { kind: 'sav', text: 'ZELBO.product.detail.see_sav_file' },
] as const;

const MAX_IN_ONE_ORDER = 'shop.error.max_product_per_command_reached';

/** One product of the main shop, which the member takes into the cart from here. */
@Component({
  selector: 'core-product-detail',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProductDetailComponent {
  private readonly actions$ = inject(Actions);
  private readonly alerts = inject(AlertService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly dynamicPrices = inject(DynamicPriceService);
  private readonly location = inject(Location);
  private readonly modules = inject(ModulesService);
  private readonly products = inject(ProductService);
  private readonly rewardPoints = inject(RewardPointsService);
  private readonly route = inject(ActivatedRoute);
  private readonly store = inject(Store);
  private readonly templates = inject(TemplateService);
  private readonly tracking = inject(TrackingService);
  private readonly translations = inject(TranslateService);

  private readonly language = this.store.selectSignal(selectSelectedLang);

  private readonly productId$ = this.route.params.pipe(map(({ productId }) => Number(productId)));

  protected readonly page = pageRecord({
    address$: this.productId$.pipe(tap((id) => this.arrive(id))),
    load: (id) => this.findProduct(id),
    publish: (product) => this.products.product$.next(product),
  });
  /** With the amount that the member has chosen, where there is a choice. */
  protected readonly product = toSignal(this.products.product$, { requireSync: true });
  protected readonly family = toSignal(inject(FamilyService).family$);
  protected readonly currentFamily = toSignal(inject(ShopSearchService).currentFamily$);

  /** The offer for certain days that the member has picked, and these days: "14/07/2026". */
  protected readonly vensaOffer = toSignal(this.dynamicPrices.offer$);
  protected readonly visitDays = computed(() => {
    const offer = this.vensaOffer();
    const days = new Set([offer?.start_date, offer?.end_date].map(dayText));
    return [...days].filter(Boolean).join(' – ');
  });
  /** Sold by the ticket shop */
  protected readonly isVensaProduct = computed(
    () => this.product()?.retailer?.code === VENSA_RETAILER,
  );
  protected readonly isProductOutOfStock = computed(() => this.product()?.is_restocking === true);
  protected readonly hasNoValidity = computed(
    () => this.product()?.validity_type === VALIDITY_TYPE_NO_VALIDITY,
  );

  /** What else the ticket shop sells for the same place, the product itself among it. */
  protected readonly others = computed(() => {
    const family = this.family();
    const products = family?.products ?? [];
    return family && this.isVensaProduct() && products.length > 1 ? { family, products } : null;
  });

  /** The retailer's terms of sale and after-sales service in the language of the page. */
  protected readonly papers = computed(() => {
    const retailer = this.product()?.retailer;
    const language = capitalize(this.language()?.code ?? '');
    return PAPERS.flatMap(({ kind, text }) => {
      const address = retailer?.[`${kind}${language}` as keyof Retailer];
      return address ? { text, address } : [];
    });
  });

  /** Everything that belongs to one product begins anew with the next. */
  private readonly shownId = toSignal(this.productId$);
  /** Null while its field is empty */
  protected readonly quantity = linkedSignal<unknown, number | null>({
    source: this.shownId,
    computation: () => 1,
  });
  protected readonly error = linkedSignal<unknown, QuantitySelectorError | null>({
    source: this.shownId,
    computation: () => null,
  });
  protected readonly wasOutOfStockButtonClicked = linkedSignal({
    source: this.shownId,
    computation: () => false,
  });

  /** The amount that the member chooses. The next one begins with an empty field. */
  protected readonly form = computed(() => {
    const amount = this.product()?.config;
    if (!amount?.has_variable_amount) return null;
    return new FormGroup({
      value: new FormControl('', {
        nonNullable: true,
        validators: [
          Validators.required,
          Validators.pattern('[0-9]+'),
          Validators.min(amount.min_amount),
          Validators.max(amount.max_amount),
        ],
      }),
    });
  });

  /** For one, in cents: before the discount, and to be paid. */
  protected readonly normalPrice = computed(() =>
    toCents(this.vensaOffer()?.price_public ?? this.product()?.price_vat_normal),
  );
  protected readonly price = computed(() =>
    toCents(this.vensaOffer()?.price_ttc ?? this.product()?.price_vat),
  );
  protected readonly saving = computed(() =>
    Math.max((this.normalPrice() ?? 0) - (this.price() ?? 0), 0),
  );

  protected readonly isAdding = signal(false);
  protected readonly isAddToCartDisabled = computed(
    () =>
      this.isProductOutOfStock() ||
      this.error()?.isOverLimit === true ||
      (this.quantity() ?? 0) < 1 ||
      (this.price() ?? 0) <= 0,
  );

  private readonly member = this.store.selectSignal(selectAuthenticatedUser);
  /** Whoever has no address cannot be told. */
  protected readonly canDisplayNotifyWhenAvailableButton = computed(() => {
    const member = this.member();
    return !!member && 'email' in member;
  });

  private readonly rewardPointsRatio = toSignal(
    inject(SettingsService)
      .getSetting()
      .pipe(map(({ definition }) => definition.rewardPointsConfig?.ratio ?? 0)),
    { initialValue: 0 },
  );

  constructor() {
    followProductFamily();
    this.destroyRef.onDestroy(() => this.dynamicPrices.offer$.next(null));
  }

  onQuantityChanged(quantity: number | null): void {
    this.quantity.set(quantity);
    this.error.set(null);
  }

  onQuantityError(error: QuantitySelectorError): void {
    this.error.set(error);
  }

  /** The product at the amount that the member has typed. */
  save(): void {
    const [product, form] = [this.product(), this.form()];
    const amount = toCents(form?.value.value);
    if (!product || !form?.valid || amount === null) return;
    this.products.product$.next({
      ...product,
      price_vat_normal: toEuros(amount),
      price_vat: toEuros(lessPercent(amount, product.discount_percentage ?? 0)),
    });
  }

  onAddToCartButtonClicked(): void {
    const product = this.product();
    const quantity = this.quantity() ?? 0;
    if (!product || this.isAdding() || this.isAddToCartDisabled()) return;

    const left = product.is_stock_managed === false ? null : (product.max_available ?? null);
    if (left !== null && left < quantity) {
      this.error.set({ type: 'max', isOverLimit: true, limit: left });
      return;
    }
    this.modules.checkModulesEnabled(['point_reward']).subscribe((isEnabled) => {
      if (isEnabled && !this.hasEnoughPoints()) {
        this.templates.openModal('sorryCartRewardPointsModal', {
          data: { type: 'product' },
          panelClass: 'ma-panel-class',
        });
      } else {
        this.addToCart(product, quantity);
      }
    });
  }

  /** The discount is paid with points. */
  getTotalPoints(): number {
    return pointsFor(this.saving() * (this.quantity() ?? 0), this.rewardPointsRatio());
  }

  onNotifyWhenAvailableButtonClicked(): void {
    this.wasOutOfStockButtonClicked.set(true);
    this.sendNotifyWhenAvailableTrack();
  }

  /** Nobody is asked to keep the wish: the programme reads it from its usage events. */
  private sendNotifyWhenAvailableTrack(): void {
    const id = this.product()?.id;
    this.store.dispatch(
      SendTrack({ tagId: TrackingTags.Shop_5, kValue: id, value: { product_id: id } }),
    );
  }

  /** A balance that is still on its way refuses nobody: the payment looks at it again. */
  private hasEnoughPoints(): boolean {
    const balance = this.rewardPoints.points$.value?.value;
    return balance === undefined || balance >= this.getTotalPoints();
  }

  private addToCart(product: Product, quantity: number): void {
    const offer = this.vensaOffer();
    const edit = EditCart({
      product,
      quantity,
      mode: 'add',
      value: offer?.price_public ?? product.price_vat_normal,
      ...(offer && { start_date: offer.start_date, end_date: offer.end_date }),
    });
    const added = { title: offer?.title ?? product.title, quantity };
    this.isAdding.set(true);
    this.actions$
      .pipe(
        ofType(EditCartSuccess, EditCartFailure),
        filter((answer) => answer.edit === edit.payload),
        take(1),
        duringSession(this.store),
      )
      .subscribe({
        next: (answer) => {
          if (answer.type === EditCartFailure.type) this.refuse(product, answer.payload);
          else if (!this.destroyRef.destroyed) this.openCartNavigationModal(added);
        },
        complete: () => this.isAdding.set(false),
      });
    this.store.dispatch(edit);
  }

  private openCartNavigationModal(added: AddedToCart): void {
    this.templates.openModal('productCartNavigation', {
      data: { shopState: this.store.selectSignal(selectShop)(), cartType: CartType.Quvo, added },
      panelClass: 'product_detail_cart_modal',
      maxWidth: '100vw',
    });
  }

  private refuse(product: Product, answer: ApiAnswer | null | undefined): void {
    const message = answer?.message || translateText(this.translations, UNKNOWN_FAILURE);
    // Whoever has gone on to another page must still learn that the product is not in the cart.
    if (this.destroyRef.destroyed || this.product()?.id !== product.id) {
      this.alerts.show({ error: message });
      return;
    }
    const { max_qty: limit } = (answer?.content ?? {}) as { max_qty?: number };
    const isTooMany = answer?.message_code === MAX_IN_ONE_ORDER && limit !== undefined;
    this.error.set(
      isTooMany
        ? {
            type: 'cart_max',
            limit,
            cartQuantity: this.quantityInCart(product),
            productName: product.title,
          }
        : { type: 'other_error', limit: 0, message },
    );
  }

  private quantityInCart({ id }: Product): number {
    const lines = this.store.selectSignal(selectCart)()?.cart_details ?? [];
    return lines
      .filter(({ product }) => product?.id === id)
      .reduce((count, { quantity }) => count + Number(quantity), 0);
  }

  private arrive(productId: number): void {
    // The browser keeps the picked offer with the page's place in its history: "back" and a reload find
    // it again, and no other product ever meets it.
    const { offer } = (this.location.getState() ?? {}) as { offer?: PickedOffer };
    this.dynamicPrices.offer$.next(offer?.productId === productId ? offer : null);

    const { queryParamMap } = this.route.snapshot;
    const previousId =
      queryParamMap.get('previousSimilarProductId') ?? queryParamMap.get('previousProductId');
    this.tracking
      .getAndResetTrackingValue(TrackingTags.Shop_1)
      .pipe(take(1))
      .subscribe((handedOver) =>
        this.store.dispatch(
          SendTrack({
            tagId: TrackingTags.Shop_1,
            kValue: productId,
            value: {
              Content_ArticleID: productId,
              previousSimilarProductId: previousId && Number(previousId),
              ...handedOver,
            },
          }),
        ),
      );
  }

  private findProduct(id: number): Observable<Product | null> {
    const product$: Observable<Product | null> = id ? this.products.getProduct(id) : of(null);
    return product$.pipe(
      catchError((error: unknown) =>
        isUnknownProduct(error) ? of(null) : throwError(() => error),
      ),
      tap((product) => {
        if (!product) this.alerts.show('ZELBO.shop.error.product_notfound');
      }),
    );
  }
}

/** Not so when the API is out of reach: then the product may be there at the next try. */
const isUnknownProduct = (error: unknown) =>
  error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500;
