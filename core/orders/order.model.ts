import type { Address } from '../cart/cart.model';
import type { CartHistoric, CartHistoricState } from '../checkout/cart-historic.model';

/** The two shops, by the same words as `CartType`. */
export enum OrderType {
  Quvo = 'quvo',
  Vensa = 'vensa',
}

/** What can be read of an older record, whichever shop it is of. */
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
  total: number;
  products_total: number;
  /** What the products cost less than elsewhere */
  products_savings: number;
  management_fee: number;
  delivery_fee: number;
  gift_codes?: { code: string; value: number }[] | null;
  delivery_address?: OrderAddress | null;
  billing_address?: OrderAddress | null;
  items: OrderV2Item[];
}

export interface OrderV2Item {
  id: number;
  quantity: number;
  product: {
    id: number;
    name: string;
    quvo_price: number;
    /** Has e-tickets */
    is_downloadable: boolean;
  };
}

export interface OrderAddress {
  /** 1 for a man; 0 or nothing where nobody said */
  civility?: number | null;
  firstname: string;
  lastname: string;
  address: string;
  zipcode: string;
  city: string;
  /** Its code, in capitals or not */
  country?: string | null;
  phone?: string | null;
}

/** An order as the main shop's older calls tell of it. */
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
  /** The cart as it was paid, or the same as JSON */
  cartHistoricJson: CartSnapshot | string;
}

export interface CartSnapshot {
  cart: { payment_received_at?: { date: string } | null };
  cart_detail?: { products: { product_id: number; quantity: number }[] }[];
  products?: ({ id: number } & PaidPrices)[];
}

/** What one costs, and what it costs elsewhere. */
export interface PaidPrices {
  priceVat: number;
  priceVatNormal: number;
}

export interface OrderLine extends PaidPrices {
  quantity: number;
  products?: { priceVat: number }[];
}

/** An order as the ticket shop's older calls tell of it. */
export interface VensaOrderDetail {
  id: number | string;
  reference: string;
  /** Without fees */
  total: number;
  total_global: number;
  /** When it was paid */
  updated_at: { date: string };
  delivery_address?: object | null;
  /** In a single order */
  cart_details?: VensaOrderLine[];
  /** In a list of orders */
  cart?: { vensaCartDetails: VensaOrderLine[] };
}

export interface VensaOrderLine {
  quantity: number;
  article: { articleRetailPrice: number; articleQuvoPrice: number };
  products?: { price: number }[];
}
