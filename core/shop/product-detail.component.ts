import { isVerdict, UNKNOWN_FAILURE } from '../api/api-answer';
import { Location } from '@angular/common';
import { HttpErrorResponse } from '@angular/common/http';
import {
  afterNextRender,
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  linkedSignal,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import {
  catchError,
  EMPTY,
  first,
  map,
  NEVER,
  of,
  switchMap,
  tap,
  throwError,
  type Observable,
} from 'rxjs';
import { webAddress } from '../addresses/web-address';
import { ADDED_TO_CART } from '../cart/cart-edit.service';
import { CartType } from '../cart/cart.model';
import type { QuantitySelectorError } from '../cart/quantity';
import { selectShop } from '../cart/shop.selectors';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';
import { invalidField, showField } from '../forms/invalid-field';
import { selectSelectedLang } from '../languages/lang.selectors';
import { lessPercent, pointsFor, toCents, toEuros } from '../programme/money';
import { SettingsService } from '../programme/settings.service';
import { AlertService } from '../screens/alerts/alert.service';
import type { OpenedScreen } from '../screens/opened-screen';
import { pageRecord } from '../screens/page-record';
import { ScrollService } from '../screens/scroll.service';
import { TemplateService } from '../screens/template.service';
import { endsSession } from '../session/session.interceptors';
import { selectAuthenticatedUser } from '../session/user.selectors';
import { capitalize } from '../texts/text';
import { DynamicPriceService, offerDays, type PickedOffer } from './dynamic-price.service';
import { FamilyService } from './family.service';
import type { AddedToCart } from './product-cart-navigation.component';
import { followProductFamily } from './product-family';
import { injectVisitReport } from './product-visit';
import { ProductService } from './product.service';
import { PurchaseService, type PurchaseOutcome } from './purchase.service';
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

/** The page of a product of the main shop */
@Component({
  selector: 'core-product-detail',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProductDetailComponent {
  private readonly alerts = inject(AlertService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly dynamicPrices = inject(DynamicPriceService);
  private readonly location = inject(Location);
  private readonly products = inject(ProductService);
  private readonly purchases = inject(PurchaseService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly scroll = inject(ScrollService);
  private readonly search = inject(ShopSearchService);
  private readonly settings = inject(SettingsService);
  private readonly store = inject(Store);
  private readonly templates = inject(TemplateService);
  private readonly reportVisit = injectVisitReport();

  private readonly language = this.store.selectSignal(selectSelectedLang);

  private readonly pickedOffer = toSignal(this.dynamicPrices.offer$);

  private readonly namedFamily$ = followProductFamily();
  /** The last choice, kept for the same product with another amount */
  protected readonly wantedQuantity = signal<number | null>(null);

  private readonly productId$ = this.route.params.pipe(map(({ productId }) => Number(productId)));

  protected readonly page = pageRecord({
    address$: this.productId$.pipe(tap((id) => this.onAddressChanged(id))),
    load: (id) =>
      this.findProduct(id).pipe(
        switchMap((product) => (product ? this.withDays(product) : of(null))),
      ),
    publish: (product) => this.products.product$.next(product),
  });
  /** With the chosen amount, if the amount is variable */
  protected readonly product = toSignal(this.products.product$, { requireSync: true });
  protected readonly family = toSignal(inject(FamilyService).family$);
  protected readonly currentFamily = toSignal(this.search.currentFamily$);

  /** The dated offer that the member picked for this product */
  protected readonly vensaOffer = computed(() => {
    const offer = this.pickedOffer();
    return offer?.productId === this.product()?.id ? offer : null;
  });
  protected readonly visitDays = computed(() => {
    const offer = this.vensaOffer();
    return offer ? offerDays(offer) : '';
  });
  protected readonly isVensaProduct = computed(
    () => this.product()?.retailer?.code === VENSA_RETAILER,
  );
  protected readonly isProductOutOfStock = computed(() => this.product()?.is_restocking === true);
  protected readonly hasNoValidity = computed(
    () => this.product()?.validity_type === VALIDITY_TYPE_NO_VALIDITY,
  );

  /** The tickets for the same place, including this one */
  protected readonly others = computed(() => {
    const family = this.family();
    const products = family?.products ?? [];
    return family && this.isVensaProduct() && products.length > 1 ? { family, products } : null;
  });

  /** The retailer's terms of sale and after-sales documents, in the page's language */
  protected readonly papers = computed(() => {
    const retailer = this.product()?.retailer;
    const language = capitalize(this.language()?.code ?? '');
    return PAPERS.flatMap(({ kind, text }) => {
      const address = retailer?.[`${kind}${language}` as keyof Retailer];
      return address ? { text, address: webAddress(address) } : [];
    });
  });

  /** Source of the linked signals below: they are reset for each product. */
  private readonly shownId = toSignal(this.productId$);
  /** Null if the field is empty */
  protected readonly quantity = linkedSignal<unknown, number | null>({
    source: this.shownId,
    computation: () => 1,
  });
  protected readonly error = linkedSignal<unknown, QuantitySelectorError | null>({
    // The same ticket for another day is a new offer.
    source: () => [this.shownId(), this.vensaOffer()],
    computation: () => null,
  });
  protected readonly wasOutOfStockButtonClicked = linkedSignal({
    source: this.shownId,
    computation: () => false,
  });

  /** For a variable amount. A new form, and so an empty field, follows each valid amount. */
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

  /** Unit price before discount, in cents */
  protected readonly normalPrice = computed(() =>
    toCents(this.vensaOffer()?.price_public ?? this.product()?.price_vat_normal),
  );
  protected readonly price = computed(() =>
    toCents(this.vensaOffer()?.price_ttc ?? this.product()?.price_vat),
  );
  protected readonly saving = computed(() => discountOf(this.price(), this.normalPrice()));

  protected readonly isAdding = linkedSignal({ source: this.shownId, computation: () => false });
  protected readonly isAddToCartDisabled = computed(
    () =>
      this.isProductOutOfStock() ||
      this.error()?.isOverLimit === true ||
      (this.quantity() ?? 0) < 1 ||
      (this.price() ?? 0) <= 0,
  );

  private readonly member = this.store.selectSignal(selectAuthenticatedUser);
  /** Only members with an e-mail address can be notified. */
  protected readonly canDisplayNotifyWhenAvailableButton = computed(() => {
    const member = this.member();
    return !!member && 'email' in member;
  });

  constructor() {
    // On phones, the message is off-screen or behind the bar with the button.
    afterRenderEffect(() => {
      const message = this.error() && this.element.querySelector('[role=alert]');
      if (message) this.scroll.scrollIntoView(message, { behavior: 'smooth', block: 'nearest' });
    });
    this.destroyRef.onDestroy(() => this.dynamicPrices.offer$.next(null));
  }

  onQuantityChanged(quantity: number | null): void {
    this.quantity.set(quantity);
    this.wantedQuantity.set(quantity);
    this.error.set(null);
  }

  onQuantityError(error: QuantitySelectorError): void {
    this.error.set(error);
  }

  /** Applies the typed amount to the product. */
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
    if (this.isAdding() || this.isAddToCartDisabled() || !this.applyTypedAmount()) return;
    const product = this.product();
    const quantity = this.quantity() ?? 0;
    if (!product) return;

    const minimum = product.min_qty ?? 0;
    if (quantity < minimum) {
      this.error.set({ type: 'min', isOverLimit: true, limit: minimum });
      return;
    }
    const stock = product.is_stock_managed === false ? null : (product.max_available ?? null);
    if (stock !== null && stock < quantity) {
      this.error.set({ type: 'max', isOverLimit: true, limit: stock });
      return;
    }
    const offer = this.vensaOffer();
    const days = this.visitDays();
    this.isAdding.set(true);
    this.purchases
      .buy({ product, quantity, offer, pointsOf: (count) => this.getPoints(count) })
      .pipe(
        switchMap((outcome) =>
          this.showOutcome(outcome, product, offer, { title: product.title, quantity, days }),
        ),
      )
      .subscribe({
        complete: () => {
          if (this.product()?.id === product.id) this.isAdding.set(false);
        },
      });
  }

  /** False if the typed amount is refused. */
  private applyTypedAmount(): boolean {
    const form = this.form();
    if (!form?.value.value) return true;
    if (form.valid) this.save();
    else {
      form.markAllAsTouched();
      afterNextRender(() => showField(invalidField(this.element)), { injector: this.injector });
    }
    return form.valid;
  }

  /** Reward points pay for the product's own discount. That of a dated offer costs none. */
  getTotalPoints(): number {
    return this.getPoints(this.quantity() ?? 0);
  }

  private getPoints(quantity: number): number {
    const ratio = this.settings.definition()?.rewardPointsConfig?.ratio ?? 0;
    const { price_vat, price_vat_normal } = this.product() ?? {};
    const discount = discountOf(toCents(price_vat), toCents(price_vat_normal));
    return pointsFor(discount * quantity, ratio);
  }

  onNotifyWhenAvailableButtonClicked(): void {
    this.wasOutOfStockButtonClicked.set(true);
    this.sendNotifyWhenAvailableTrack();
  }

  /** No API request: the programme reads this wish from its usage events. */
  private sendNotifyWhenAvailableTrack(): void {
    const id = this.product()?.id;
    this.store.dispatch(
      SendTrack({ tagId: TrackingTags.Shop_5, kValue: id, value: { product_id: id } }),
    );
  }

  /** Completes once the member sees the outcome: until then, a second tap would buy again. */
  private showOutcome(
    outcome: PurchaseOutcome,
    product: Product,
    offer: PickedOffer | null | undefined,
    added: AddedToCart,
  ): Observable<never> {
    const isStillHere = !this.destroyRef.destroyed && this.product()?.id === product.id;
    if (outcome === 'explained') return EMPTY;
    if (outcome === 'added') {
      if (isStillHere) return this.openCartNavigationModal(added).afterLoaded();
      this.alerts.success(ADDED_TO_CART);
    } else if (isStillHere && this.vensaOffer() === offer) {
      this.error.set(outcome);
    } else {
      // The member has left the page or picked another day, but must know that the product is not in the cart.
      this.alerts.error(outcome.message ?? UNKNOWN_FAILURE);
    }
    return EMPTY;
  }

  private openCartNavigationModal(added: AddedToCart): OpenedScreen {
    const data = {
      shopState: this.store.selectSignal(selectShop)(),
      cartType: CartType.Quvo,
      added: [added],
    };
    return this.templates.openModal(
      'productCartNavigation',
      { data, panelClass: 'product_detail_cart_modal', maxWidth: '100vw' },
      () => this.alerts.success(ADDED_TO_CART),
    );
  }

  private onAddressChanged(productId: number): void {
    // The picked offer is in the history state, so that it survives "back" and a reload.
    const { offer } = (this.location.getState() ?? {}) as { offer?: PickedOffer };
    this.dynamicPrices.offer$.next(offer?.productId === productId ? offer : null);
    const previous = this.products.product$.value;
    const isSimilar = previous?.similar_products?.some(({ id }) => id === productId);
    if (!isSimilar) this.wantedQuantity.set(null);
    this.reportVisit(productId);
  }

  /**
   * A change of language, a sign-in or a link from outside comes without a picked offer. Without its days, the cart
   * would get a ticket for today: the page of the family asks for them.
   */
  private withDays(product: Product): Observable<Product> {
    const hasDays = this.dynamicPrices.offer$.value !== null;
    if (hasDays || product.retailer?.code !== VENSA_RETAILER) return of(product);
    return this.namedFamily$.pipe(
      first(),
      switchMap((named) => {
        if (named?.dynamic_prices) return of(['../../..']);
        if (named?.products?.some(({ id }) => id === product.id)) return of(null);
        return this.search.findDatedFamily(product.id).pipe(
          // Some programmes may not offer this search: their tickets can be bought all the same.
          catchError((failure: unknown) =>
            isVerdict(failure) ? of(null) : throwError(() => failure),
          ),
          map((family) => family && ['/quvo-shop', 'family', family.slug, family.id]),
        );
      }),
      switchMap((search) => {
        if (!search) return of(product);
        void this.router.navigate(search, { relativeTo: this.route, replaceUrl: true });
        return NEVER;
      }),
    );
  }

  private findProduct(id: number): Observable<Product | null> {
    const product$: Observable<Product | null> = id ? this.products.getProduct(id) : of(null);
    return product$.pipe(
      catchError((error: unknown) => {
        // The sign-out leaves the page.
        if (endsSession(error)) return NEVER;
        return isUnknownProduct(error) ? of(null) : throwError(() => error);
      }),
      tap((product) => {
        if (!product) this.alerts.show('ZELBO.shop.error.product_notfound');
      }),
    );
  }
}

/** In cents; 0 without a price to pay */
const discountOf = (price: number | null, normalPrice: number | null): number =>
  price ? Math.max((normalPrice ?? 0) - price, 0) : 0;

/** False for network and server errors, after which a retry may succeed. */
const isUnknownProduct = (error: unknown) =>
  error instanceof HttpErrorResponse && error.status >= 400 && error.status < 500;
