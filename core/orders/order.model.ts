import type { Address } from '../cart/cart.model';
import type { CartHistoric, CartHistoricState } from '../checkout/cart-historic.model';

/** Same values as `CartType` */
export enum OrderType {
  Quvo = 'quvo',
  Vensa = 'vensa',
}

/** Properties that `OrderPropertyAccessorService` reads */
export enum OrderPropertyName {
  OrderTotalWithoutFee = 'totalWithoutFee',
  OrderTotalWithFees = 'totalWithFees',
  OrderDeliveryAddress = 'deliveryAddress',
  OrderBillingAddress = 'billingAddress',
  CartDetailPrice = 'cartDetailPrice',
  OrderShipmentState = 'orderShipmentState',
  OrderShipmentReference = 'orderShipmentRef',
  OrderGiftCodeUsages = 'giftCodeUsages',
  OrderTotal = 'total',
  OrderPaidAt = 'orderPaidAt',
  OrderDetailDiscountAmount = 'orderDetailDiscountAmount',
  OrderTotalDiscountAmount = 'orderTotalDiscountAmount',
}

/** An order of either shop. Amounts in euros. */
export interface OrderV2 {
  id: number;
  shop: `${OrderType}`;
  reference: string;
  state: CartHistoricState;
  total?: number | null;
  products_total?: number | null;
  products_savings?: number | null;
  management_fee?: number | null;
  delivery_fee?: number | null;
  gift_codes?: { code: string; value: number }[] | null;
  delivery_address?: OrderAddress | null;
  billing_address?: OrderAddress | null;
  items: OrderV2Item[];
}

export interface OrderV2Item {
  id: number;
  quantity: number;
  product: {
    id?: number | null;
    name?: string | null;
    quvo_price?: number | null;
    /** Has e-tickets */
    is_downloadable?: boolean | null;
  };
}

export interface OrderAddress {
  /** 1 for male, 0 or empty if unknown, female otherwise */
  civility?: number | null;
  firstname: string;
  lastname: string;
  address: string;
  zipcode: string;
  city: string;
  /** Country code, in upper or lower case */
  country?: string | null;
  phone?: string | null;
}

/** A main-shop order in the answers of the older requests */
export interface Order {
  id: number | string;
  reference: string;
  /** Without fees */
  total: number;
  /** With fees, before gift codes */
  total_global: number;
  state: CartHistoricState;
  shipment_reference?: string | null;
  delivery_address?: Address | null;
  billing_address?: Address | null;
  order?: Pick<CartHistoric, 'gift_code_usages'> | null;
  /** The cart at the time of payment, as an object or as JSON text */
  cartHistoricJson: CartSnapshot | string;
}

export interface CartSnapshot {
  cart: { payment_received_at?: { date: string } | null };
  cart_detail?: { products: { product_id: number; quantity: number }[] }[];
  products?: ({ id: number } & PaidPrices)[];
}

/** `priceVat` is the price paid, `priceVatNormal` the price elsewhere. */
export interface PaidPrices {
  priceVat: number;
  priceVatNormal: number;
}

export interface OrderLine extends PaidPrices {
  quantity: number;
  products?: { priceVat: number }[];
}

/** A ticket-shop order in the answers of the older requests */
export interface VensaOrderDetail {
  id: number | string;
  reference: string;
  /** Without fees */
  total: number;
  total_global: number;
  /** Time of payment */
  updated_at: { date: string };
  delivery_address?: object | null;
  /** In the answer for a single order */
  cart_details?: VensaOrderLine[];
  /** In the list of orders */
  cart?: { vensaCartDetails: VensaOrderLine[] };
}

export interface VensaOrderLine {
  quantity: number;
  article: { articleRetailPrice: number; articleQuvoPrice: number };
  products?: { price: number }[];
}
