/*
 * Turns raw API answers about payment, cart status, delivery and ticket holders into the checkout
 * models; CartService hands these readers to its requests. Small record readers are nested inside
 * list and content readers. Where a nested record gives nothing, an empty one often takes its
 * place, so later code can read its fields directly.
 */
import { asContent, asFlag, asId, asList, asOptional, asRecord } from '../api/answer-readers';
import type {
  CartStatus,
  DeliveryWay,
  PaymentLink,
  ProductPersonalization,
  TicketPersonalization,
} from './checkout.model';

export const asPaymentLink = asContent(asOptional(asRecord<PaymentLink>({ offlineAllow: asFlag })));

/** Null for an unknown cart */
export const asCartStatus = asContent((content) =>
  asOptional(asRecord<CartStatus>())((content as { cart?: unknown } | null | undefined)?.cart),
);

type Delivery = DeliveryWay['delivery'];

const asDeliveryWay = asRecord<DeliveryWay>(
  {
    retailer: asRecord<DeliveryWay['retailer']>({ id: asId }, 'id'),
    products: asList(asRecord<DeliveryWay['products'][number]>({ product_id: asId })),
    // waysOf and groupByRetailer read `delivery.content` without checking `delivery` itself. The
    // empty record keeps that working, and the retailer's lines then count as having free
    // delivery.
    delivery: (value): Delivery => asRecord<Delivery>()(value) ?? {},
  },
  'retailer',
);

export const asDeliveryWays = asContent(asList(asDeliveryWay));

const asInsurances = asList(asRecord<NonNullable<TicketPersonalization['insurances']>[number]>());

/** An unnamed ticket may be an empty record: it still counts as a ticket. */
export const asTicket = (value: unknown): TicketPersonalization =>
  asRecord<TicketPersonalization>({ id: asId, insurances: asInsurances })(value) ?? {};

type Product = ProductPersonalization['product'];

const asNeeds = asRecord<Product['product_detail']>({
  firstname_required: asFlag,
  lastname_required: asFlag,
  birthdate_required: asFlag,
  session_start_required: asFlag,
});

const asProduct = asRecord<Product>({ product_detail: (value) => asNeeds(value) ?? {} });

export const asPersonalizations = asList(
  asRecord<ProductPersonalization>(
    {
      id: asId,
      // The fallback includes `product_detail`, which the model requires; with it empty, no holder
      // field is marked as required.
      product: (value) => asProduct(value) ?? { product_detail: {} },
      personalizations: asList(asTicket),
    },
    'id',
  ),
);
