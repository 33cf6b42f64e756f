/*
 * Requests orders from the API and passes each answer through readers that convert it field by
 * field into `OrderV2`. The readers are built once, when the module loads, from the innermost
 * record outwards, so `asAddress` and `asItem` must stand above `asOrder`.
 */
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { asFlag, asId, asList, asNumber, asOptional, asRecord } from '../api/answer-readers';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi } from '../api/programme-api';
import type { OrderAddress, OrderV2, OrderV2Item } from './order.model';

type GiftCode = NonNullable<OrderV2['gift_codes']>[number];

const asAddress = asOptional(asRecord<OrderAddress>({ civility: asNumber }));

const asProduct = asRecord<OrderV2Item['product']>({ id: asId, is_downloadable: asFlag });

/**
 * When the product reader gives nothing, an empty object takes its place, so `item.product.id` is
 * undefined instead of throwing.
 */
const asItem = asRecord<OrderV2Item>(
  { id: asId, product: (product) => asProduct(product) ?? {} },
  'id',
);

const asOrder = asRecord<OrderV2>(
  {
    id: asId,
    state: asNumber,
    products_total: asNumber,
    products_savings: asNumber,
    management_fee: asNumber,
    delivery_fee: asNumber,
    gift_codes: asList(asRecord<GiftCode>()),
    delivery_address: asAddress,
    billing_address: asAddress,
    items: asList(asItem),
  },
  'id',
);

/** The member's orders of both shops. */
@Injectable({ providedIn: 'root' })
export class OrderV2Service {
  private readonly api = inject(ProgrammeApi);

  getOrders(): Observable<OrderV2[]> {
    return this.api.get('/shop/orders-v2', asList(asOrder));
  }

  /**
   * The shop is filled in because the detail page picks the service for invoices and e-tickets by
   * it. `||` treats an empty shop like a missing one.
   */
  getOrderByShopAndId(shop: string, id: number): Observable<OrderV2> {
    const path = `/shop/orders-v2/${pathSegment(shop)}/${pathSegment(id)}`;
    // An order may leave out the shop, which the path names.
    return this.api
      .get(path, asOrder)
      .pipe(map((order) => ({ ...order, shop: order.shop || (shop as OrderV2['shop']) })));
  }
}
