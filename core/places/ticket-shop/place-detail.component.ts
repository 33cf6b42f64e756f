/*
 * Loads the place named in the route, fetches its articles and adds chosen tickets to the cart. A
 * new address first clears what belonged to the previous place; the loaded place then starts an
 * article request through a subject, unless its offers depend on chosen days. Several additions
 * can run side by side: a row in adding cannot be sent twice, requests counts the running edits,
 * and added collects the successes. When the last edit ends, one dialog confirms them together.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ErrorHandler,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, finalize, map, Subject, switchMap, tap, type Observable } from 'rxjs';
import { UNKNOWN_FAILURE } from '../../api/api-answer';
import { FailureText } from '../../api/failure-text';
import { ADDED_TO_CART, CartEditService, type EditOutcome } from '../../cart/cart-edit.service';
import { CartType } from '../../cart/cart.model';
import { selectShop } from '../../cart/shop.selectors';
import { EditVensaCart } from '../../cart/vensa-cart.actions';
import { SendTrack } from '../../events/tracking.actions';
import { TrackingTags } from '../../events/tracking.model';
import { AlertService } from '../../screens/alerts/alert.service';
import type { OpenedScreen } from '../../screens/opened-screen';
import { nullIfMissing, pageRecord } from '../../screens/page-record';
import { TemplateService } from '../../screens/template.service';
import { NO_DAYS } from '../../shop/dynamic-price.service';
import {
  daysOfPrice,
  type VensaArticle,
  type VensaArticlePrice,
} from '../../shop/vensa-article.model';
import { formatDays } from '../../texts/days';
import { hasDatedOffers, type VensaPlace } from './place.model';
import { VensaArticleService } from './vensa-article.service';
import { VensaPlaceService } from './vensa-place.service';

interface AddedTicket {
  title: string;
  quantity: number;
  /** Of the visit, as text */
  days: string | null;
}

/** The page of a place of the ticket shop, with its articles */
@Component({
  selector: 'core-place-detail',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPlaceDetailComponent {
  private readonly alerts = inject(AlertService);
  private readonly articleService = inject(VensaArticleService);
  private readonly cartEdits = inject(CartEditService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly failureText = inject(FailureText);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly places = inject(VensaPlaceService);
  private readonly store = inject(Store);
  private readonly templates = inject(TemplateService);

  private readonly language = inject(TranslateService).currentLang;

  /**
   * Goes through switchMap, so a request for a new place cancels the one still running.
   */
  private readonly articleRequests$ = new Subject<VensaPlace>();
  /** By article id; null if the field is empty */
  private readonly quantities = signal<Readonly<Record<string, number | null>>>({});

  /**
   * The reset runs before the new id reaches load, so the new place never starts with old
   * quantities or days. onPlaceLoaded stands before nullIfMissing: a missing place causes neither
   * an article request nor a tracked visit.
   */
  protected readonly page = pageRecord({
    address$: inject(ActivatedRoute).params.pipe(
      map(({ placeId }) => String(placeId)),
      tap(() => this.reset()),
    ),
    load: (placeId) =>
      this.places.getPlace(placeId).pipe(
        tap((place) => this.onPlaceLoaded(place)),
        nullIfMissing(),
      ),
  });
  protected readonly place = this.page.record;

  /** Null while loading, and before the search if prices depend on the days */
  protected readonly articles = toSignal(this.articleService.articles$, { requireSync: true });
  protected readonly areArticlesLoading = signal(false);
  protected readonly haveArticlesFailed = signal(false);
  /** Number of rows: one per price */
  protected readonly nbArticles = computed(() =>
    (this.articles() ?? []).reduce((count, { prices }) => count + prices.length, 0),
  );
  /**
   * Looks at the price flag only, so it can be true for a place whose articles are fetched without
   * days.
   */
  protected readonly needsFilter = computed(() => this.place()?.has_dynamic_prices === true);
  /** There are no prices before the member has chosen the days. */
  protected readonly sellsByDay = computed(() => {
    const place = this.place();
    return place !== null && hasDatedOffers(place);
  });

  private readonly offerDateRange = toSignal(this.places.offerDateRange$, { requireSync: true });
  /** The days of the prices, in the page's language */
  protected readonly visitDays = computed(() => {
    const { startDate, endDate } = this.offerDateRange();
    return formatDays(this.language() ?? 'fr', startDate, endDate);
  });

  /** The rows that are being added to the cart, until the dialog that confirms them is open */
  protected readonly adding = signal<readonly (VensaArticlePrice | undefined)[]>([]);
  /** Added while other rows still are: one dialog confirms them together. */
  private added: readonly AddedTicket[] = [];
  /**
   * Edits still running. The confirmation waits until this is back to 0.
   */
  private requests = 0;

  constructor() {
    // A Subject keeps nothing for late subscribers, so this subscription has to exist before the
    // first place has loaded.
    this.articleRequests$
      .pipe(
        switchMap((place) => this.fetchArticles(place)),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  protected quantityOf({ article_id }: VensaArticle): number | null {
    return this.quantities()[article_id] ?? null;
  }

  protected onQuantityChanged({ article_id }: VensaArticle, quantity: number | null): void {
    // Builds a new object because a signal does not notice a change inside the old one. Quantities
    // of other articles stay.
    this.quantities.update((quantities) => ({ ...quantities, [article_id]: quantity }));
  }

  /** The cart gets the days of the search, or else those of the row. */
  protected onAddToCartButtonClicked(article: VensaArticle, price?: VensaArticlePrice): void {
    const place = this.place();
    const quantity = this.quantityOf(article) ?? 0;
    // Stops without a loaded place, with an empty or zero quantity, and for a row whose addition
    // is not finished, which covers a double click.
    if (!place || quantity < 1 || this.adding().includes(price)) return;

    const searched = this.places.offerDateRange$.value;
    // Start and end come from the same source and are never mixed. With no search, a ski card
    // priced from 2 to 12 January is added for those days.
    const { startDate, endDate } = searched.startDate ? searched : daysOfPrice(article, price);
    // The edit gets both days or neither, never half a period.
    const days = startDate && endDate ? { startDate, endDate } : {};
    const added = {
      title: article.article_name,
      quantity,
      days: formatDays(this.language() ?? 'fr', startDate, endDate),
    };
    // Row and count are entered before the edit is subscribed, so even an outcome that arrives at
    // once finds them in place.
    this.adding.update((rows) => [...rows, price]);
    this.requests++;
    this.cartEdits
      .edit(EditVensaCart({ article, quantity, mode: 'add', ...days }))
      .pipe(finalize(() => this.onAdditionEnded()))
      .subscribe((outcome) => {
        if (!outcome.isDone) {
          this.free([price]);
          this.showRefusal(outcome);
        } else if (this.place() === place) {
          this.added = [...this.added, added];
        } else {
          this.alerts.success(ADDED_TO_CART);
        }
      });
  }

  protected openAccessPlanModal(): void {
    this.templates.openModal('placeAccessPlan', {
      data: this.place()?.url_plan,
      panelClass: 'place_access_modal',
    });
  }

  protected getArticles(place: VensaPlace): void {
    this.articleRequests$.next(place);
  }

  private onAdditionEnded(): void {
    this.requests--;
    // With two edits running, the first to end stops here with 1 left, and the second goes on to
    // confirm both.
    if (this.requests) return;
    // Copies of the state at this moment. More tickets may be added while the dialog loads, and
    // those must not be removed with these.
    const [rows, added] = [this.adding(), this.added];
    // Nothing is left to confirm, as after a refusal or a change of place, so the rows become free
    // without waiting for a dialog.
    if (!added.length) {
      this.free(rows);
      return;
    }
    // A page that is gone opens no dialog over the next one; the alert takes its place.
    if (this.destroyRef.destroyed) {
      this.alerts.success(ADDED_TO_CART);
      return;
    }
    this.openCartNavigationModal(added)
      .afterLoaded()
      .subscribe({
        // Listens to complete, not to a value, so the rows are freed even if the dialog is
        // cancelled before it has loaded.
        complete: () => {
          this.free(rows);
          this.added = this.added.filter((ticket) => !added.includes(ticket));
        },
      });
  }

  private free(freed: readonly (VensaArticlePrice | undefined)[]): void {
    this.adding.update((rows) => rows.filter((row) => !freed.includes(row)));
  }

  private openCartNavigationModal(added: readonly AddedTicket[]): OpenedScreen {
    const data = {
      shopState: this.store.selectSignal(selectShop)(),
      cartType: CartType.Vensa,
      added,
    };
    return this.templates.openModal(
      'productCartNavigation',
      { data, panelClass: 'cart_navigation_modal' },
      () => this.alerts.success(ADDED_TO_CART),
    );
  }

  private showRefusal({ answer }: EditOutcome & { isDone: false }): void {
    const reason = this.failureText.reason(answer, { messageFirst: true });
    // Without a reason in the answer, the general failure text is shown.
    this.alerts.error(reason ?? UNKNOWN_FAILURE);
  }

  /** Articles and days of one place must not be added from another. */
  private reset(): void {
    // adding and requests are left alone, because edits that are still running leave them when
    // they end.
    this.quantities.set({});
    this.added = [];
    this.articleService.forget();
    this.places.offerDateRange$.next(NO_DAYS);
  }

  private onPlaceLoaded(place: VensaPlace): void {
    const { id } = place;
    this.getArticles(place);
    this.store.dispatch(
      SendTrack({ tagId: TrackingTags.Vensa_1, kValue: id, value: { place_id: id } }),
    );
  }

  private fetchArticles(place: VensaPlace): Observable<unknown> {
    // Cleared before the check for dated offers, so an earlier failure does not stay visible on a
    // place that fetches nothing here.
    this.haveArticlesFailed.set(false);
    if (hasDatedOffers(place)) return EMPTY;
    // switchMap ends the previous request, and with it that request's finalize, before it calls
    // this method. Otherwise the old finalize would switch the flag off again.
    this.areArticlesLoading.set(true);
    return this.articleService.getArticlesByPlace(place.id).pipe(
      catchError((error: unknown) => {
        this.errorHandler.handleError(error);
        this.haveArticlesFailed.set(true);
        return EMPTY;
      }),
      finalize(() => this.areArticlesLoading.set(false)),
    );
  }
}
