import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import {
  catchError,
  EMPTY,
  map,
  merge,
  scan,
  startWith,
  switchMap,
  throwError,
  type Observable,
} from 'rxjs';
import { injectFileAddress } from '../api/file-address';
import { CartHistoricState } from '../checkout/cart-historic.model';
import { FileService } from '../native/file.service';
import { NativeShellService } from '../native/native-shell.service';
import { pageRecord } from '../screens/page-record';
import { papersOf } from './order-papers';
import { OrderType, type OrderV2, type OrderV2Item } from './order.model';
import { OrderV2Service } from './order-v2.service';
import { OrderService } from './order.service';
import { VensaOrderService } from './vensa-order.service';

/** Addresses of the e-tickets, by the id of their line */
type TicketLinks = Partial<Record<number, string>>;

/** One order of either shop, with its invoice and its tickets. */
@Component({
  selector: 'core-account-order-detail',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultAccountOrderDetailComponent {
  private readonly files = inject(FileService);
  private readonly mainOrders = inject(OrderService);
  private readonly orders = inject(OrderV2Service);
  private readonly ticketOrders = inject(VensaOrderService);
  private readonly toAddress = injectFileAddress();

  protected readonly cartHistoricStates = CartHistoricState;
  /** The phone shell has no tab to show documents in: it downloads them. */
  protected readonly isNativeApp = inject(NativeShellService).isNativeApp();

  protected readonly orderV2 = pageRecord({
    address$: inject(ActivatedRoute).paramMap,
    load: (address) => this.getOrder(address.get('orderType'), address.get('orderId')),
  });
  protected readonly papers = computed(() => {
    const order = this.orderV2.record();
    return order && papersOf(order);
  });

  private readonly order$ = toObservable(this.orderV2.record);

  /** Address of the invoice; empty until it is made out. */
  protected readonly linkInvoice = toSignal(
    this.order$.pipe(switchMap((order) => this.prepareInvoice(order))),
    { initialValue: '' },
  );
  protected readonly linkDedodizu = toSignal(
    this.order$.pipe(switchMap((order) => this.prepareDedodizuFiles(order))),
    { initialValue: {} as TicketLinks },
  );

  protected downloadInvoice({ id }: OrderV2): void {
    this.files.downloadFileForApp(this.linkInvoice(), `invoice-${id}.pdf`);
  }

  protected downloadDedodizuFile({ id }: OrderV2, item: OrderV2Item): void {
    const link = this.linkDedodizu()[item.id];
    if (link) this.files.downloadFileForApp(link, `eticket-${id}-${item.product.id}.pdf`);
  }

  private getOrder(shop: string | null, id: string | null): Observable<OrderV2> {
    // An address that somebody has tampered with reaches no other part of the API.
    return shop && /^[\w-]+$/.test(shop) && /^\d+$/.test(id ?? '')
      ? this.orders.getOrderByShopAndId(shop, Number(id))
      : throwError(() => new Error('This address names no order.'));
  }

  private prepareInvoice(order: OrderV2 | null): Observable<string> {
    const service = order && { quvo: this.mainOrders, vensa: this.ticketOrders }[order.shop];
    const link$ = service ? this.linkTo(service.getInvoice(order.id)) : EMPTY;
    return link$.pipe(startWith(''));
  }

  private prepareDedodizuFiles(order: OrderV2 | null): Observable<TicketLinks> {
    const links = order?.items.map((item) =>
      this.linkTo(this.getDedodizu(order, item)).pipe(map((link) => ({ [item.id]: link }))),
    );
    return merge(...(links ?? [])).pipe(
      scan((known, link) => ({ ...known, ...link }), {} as TicketLinks),
      startWith({}),
    );
  }

  /** The main shop asks for the product, the ticket shop for the line. */
  private getDedodizu({ shop, id }: OrderV2, item: OrderV2Item): Observable<string> {
    if (shop === OrderType.Quvo) return this.mainOrders.getDedodizu(id, item.product.id);
    return shop === OrderType.Vensa ? this.ticketOrders.getDedodizu(id, item.id) : EMPTY;
  }

  /** A document that cannot be had is not offered. */
  private linkTo(name$: Observable<string>): Observable<string> {
    return name$.pipe(
      this.toAddress,
      catchError(() => EMPTY),
    );
  }
}
