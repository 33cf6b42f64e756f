/*
 * Shows one order and hands out its invoice and e-ticket files. The route parameters go through
 * `getOrder` into the `orderV2` record, which feeds the `documents` signal directly and, turned
 * into `order$`, the two link signals. Whenever the record changes, `switchMap` leaves the links
 * of the previous order and prepares new ones, each with a retry subject that can request it
 * again. The download methods request nothing themselves: they read the latest link from its
 * signal and pass it to the file service.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import {
  EMPTY,
  filter,
  map,
  merge,
  of,
  scan,
  startWith,
  Subject,
  switchMap,
  throwError,
  type Observable,
} from 'rxjs';
import { injectDocumentLink, type DocumentLink } from '../api/document-link';
import { CartHistoricState } from '../checkout/cart-historic.model';
import { FileService } from '../native/file.service';
import { NativeShellService } from '../native/native-shell.service';
import { nullIfMissing, pageRecord } from '../screens/page-record';
import { documentsOf } from './order-documents';
import { OrderType, type OrderV2, type OrderV2Item } from './order.model';
import { OrderV2Service } from './order-v2.service';
import { OrderService } from './order.service';
import { VensaOrderService } from './vensa-order.service';

/** The e-tickets of each order line, by its id */
type TicketLinks = Readonly<Partial<Record<number, DocumentLink>>>;

/** One order of either shop, with its invoice and its e-tickets. */
@Component({
  selector: 'core-account-order-detail',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultAccountOrderDetailComponent {
  private readonly documentLink = injectDocumentLink();
  private readonly files = inject(FileService);
  private readonly mainOrders = inject(OrderService);
  private readonly orders = inject(OrderV2Service);
  private readonly ticketOrders = inject(VensaOrderService);

  protected readonly cartHistoricStates = CartHistoricState;
  /** The phone shell has no tab to show documents in: it downloads them. */
  protected readonly isNativeApp = inject(NativeShellService).isNativeApp();

  /**
   * `paramMap` emits again when Angular keeps the component and only the parameters change; a
   * snapshot would stay at the first order.
   */
  protected readonly orderV2 = pageRecord({
    address$: inject(ActivatedRoute).paramMap,
    load: (address) =>
      this.getOrder(address.get('orderType'), address.get('orderId')).pipe(nullIfMissing()),
  });
  protected readonly documents = computed(() => {
    const order = this.orderV2.record();
    return order && documentsOf(order);
  });

  /**
   * Both link signals subscribe to this while the fields are being initialised, so it must stay
   * above them, and below `orderV2`.
   */
  private readonly order$ = toObservable(this.orderV2.record);

  /** Emits to request the invoice again. */
  protected readonly invoiceRetry$ = new Subject<void>();
  /** Emits the order line whose e-tickets to request again. */
  protected readonly ticketRetry$ = new Subject<OrderV2Item>();

  /**
   * Without a record it emits undefined, which replaces the link of the order shown before.
   */
  protected readonly linkInvoice = toSignal(
    this.order$.pipe(switchMap((order) => (order ? this.prepareInvoice(order) : of(undefined)))),
  );
  protected readonly linkDedodizu = toSignal(
    this.order$.pipe(switchMap((order) => this.prepareDedodizuFiles(order))),
    { initialValue: {} as TicketLinks },
  );

  protected downloadInvoice({ id }: OrderV2): void {
    this.download(this.linkInvoice(), `invoice-${id}.pdf`);
  }

  protected downloadDedodizuFile({ id }: OrderV2, item: OrderV2Item): void {
    this.download(this.linkDedodizu()[item.id], `eticket-${id}-${item.product.id}.pdf`);
  }

  /**
   * Does nothing as long as there is no link, for instance before the first answer.
   */
  private download(document: DocumentLink | undefined, name: string): void {
    if (document?.link) this.files.downloadFileForApp(document.link, name);
  }

  /**
   * A null id is tested as '' and fails, since the pattern wants at least one digit: "42" is
   * requested as 42, "42a" is refused. The refusal comes as an error in the stream, so it takes
   * the same way as a failed request.
   */
  private getOrder(shop: string | null, id: string | null): Observable<OrderV2> {
    // A crafted address must not reach other paths of the API.
    return shop && /^[\w-]+$/.test(shop) && /^\d+$/.test(id ?? '')
      ? this.orders.getOrderByShopAndId(shop, Number(id))
      : throwError(() => new Error('This address names no order.'));
  }

  private prepareInvoice({ shop, id }: OrderV2): Observable<DocumentLink> {
    // The address pattern accepts any word as a shop, so the lookup can find no service; then
    // nothing is requested.
    const service = { quvo: this.mainOrders, vensa: this.ticketOrders }[shop];
    return service ? this.documentLink(service.getInvoice(id), this.invoiceRetry$) : EMPTY;
  }

  /**
   * Each order line has its own request and listens only for retries with its own id, so a retry
   * leaves the other lines alone.
   */
  private prepareDedodizuFiles(order: OrderV2 | null): Observable<TicketLinks> {
    const links = order?.items.map((item) =>
      this.documentLink(
        this.getDedodizu(order, item),
        this.ticketRetry$.pipe(filter(({ id }) => id === item.id)),
      ).pipe(map((link) => ({ [item.id]: link }))),
    );
    return merge(...(links ?? [])).pipe(
      scan((known, link): TicketLinks => ({ ...known, ...link }), {} as TicketLinks),
      startWith({}),
    );
  }

  private getDedodizu({ shop, id }: OrderV2, item: OrderV2Item): Observable<string> {
    if (shop === OrderType.Quvo) {
      // The product id may be missing here, and without it there is no path to request.
      const { id: productId } = item.product;
      return productId ? this.mainOrders.getDedodizu(id, productId) : EMPTY;
    }
    return shop === OrderType.Vensa ? this.ticketOrders.getDedodizu(id, item.id) : EMPTY;
  }
}
