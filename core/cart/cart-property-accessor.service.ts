/*
 * Reads the differently shaped carts, lines and products of the two shops through one set of
 * static methods. Most of them hand two small readers to `read`, which picks one by shop type; the
 * methods for line prices look at the fields of the line instead. Sums are made in whole cents and
 * turned back into euros at the end, so that floating-point errors do not add up. There is no
 * state, and the records are not changed.
 */
import { percentBelow, toCents, toEuros } from '../programme/money';
import { CartType, type Cart, type CartDetail, type CartProduct } from './cart.model';
import type { VensaCartContent, VensaCartLine } from './vensa-cart.model';

/**
 * The values double as the keys of the pipe's reader table and as the names written in templates.
 */
export enum CartPropertyName {
  CartTotalQuantity = 'cartTotalQuantity',
  CartSubTotalPrice = 'cartSubTotalPrice',
  CartTotalPrice = 'cartTotalPrice',
  CartDeliveryFee = 'cartDeliveryFee',
  CartManagementFee = 'cartManagementFee',
  CartCreationDate = 'cartCreationDate',
  CartProductDiscountAmount = 'cartProductDiscountAmount',
  CartTotalDiscountAmount = 'cartTotalDiscountAmount',
  ProductTitle = 'productTitle',
  ProductOriginalPrice = 'productOriginalPrice',
  ProductReducedPrice = 'productReducedPrice',
  ProductDiscount = 'productDiscount',
  CartDetailQuantity = 'cartDetailQuantity',
  CartDetailTotalPrice = 'cartDetailTotalPrice',
  CartDetailPrice = 'cartDetailPrice',
  CartDetailTotalDiscountAmount = 'cartDetailTotalDiscountAmount',
  CartDetailValue = 'cartDetailValue',
  CartDetailDiscountPercentage = 'cartDetailDiscountPercentage',
  ProductDiscountByPriceVatAndPriceVatNormal = 'productDiscountByPriceVatAndPriceVatNormal',
}

export type AnyCart = Cart | VensaCartContent;
export type AnyCartLine = CartDetail | VensaCartLine;
/** A ticket-shop line is its own article. */
export type AnyCartProduct = CartProduct | VensaCartLine;

type Type = `${CartType}` | undefined;

/** 0 for a missing amount */
const cents = (euros: unknown): number => toCents(euros) ?? 0;

/** Applies the reader of the record's shop; null for an unknown shop. */
function read<Main, Tickets, Result>(
  value: Main | Tickets,
  type: Type,
  main: (value: Main) => Result,
  tickets: (value: Tickets) => Result,
): Result | null {
  // The type alone decides and the record is not checked, so both must come from the same shop. An
  // undefined type also gives null.
  if (type === CartType.Quvo) return main(value as Main);
  return type === CartType.Vensa ? tickets(value as Tickets) : null;
}

/** Ticket-shop lines carry the article's prices; main-shop lines have `price` and `value`. */
const paid = (line: AnyCartLine): unknown =>
  'price' in line ? line.price : (line as VensaCartLine).article_quvo_price;
/**
 * Tests whether the key exists, not whether it has a value: a main-shop line with an undefined
 * `value` still counts as one and yields 0 cents.
 */
const worth = (line: AnyCartLine): unknown =>
  'value' in line ? line.value : (line as VensaCartLine).article_retail_price;

/**
 * In cents. Three pieces worth 20.00 and sold at 15.50 save 3 * (2000 - 1550) = 1350. The result
 * is negative if the paid price is the higher one.
 */
const savedOn = (line: AnyCartLine): number =>
  line.quantity * (cents(worth(line)) - cents(paid(line)));

/**
 * The default covers a cart whose lines are undefined; null would still fail.
 */
const savedOnAll = (lines: readonly AnyCartLine[] = []): number =>
  lines.reduce((total, line) => total + savedOn(line), 0);

const ticketDelivery = ({ cart }: VensaCartContent): number =>
  cents(cart?.cart_delivery_method?.dm_price);

/** Properties of carts, lines and products of both shops, for screens. Amounts are in euros. */
export class CartPropertyAccessorService {
  static getCartTotalQuantity(cart: AnyCart, type: Type): number | null {
    return read(
      cart,
      type,
      (main: Cart) => main.total_quantity,
      (tickets: VensaCartContent) => tickets.cart.total_quantity ?? 0,
    );
  }

  /** Including fees */
  static getCartTotalPrice(cart: AnyCart, type: Type): number | null {
    // The main shop's total already contains the fees, while the ticket shop's does not. Tickets
    // for 40.00 with 4.90 delivery and 1.50 management fees give 4000 + 490 + 150 = 4640 cents, so
    // 46.4.
    return read(
      cart,
      type,
      (main: Cart) => main.total_global,
      (tickets: VensaCartContent) =>
        toEuros(
          cents(tickets.cart.cart_total) +
            ticketDelivery(tickets) +
            cents(tickets.cart.management_fees),
        ),
    );
  }

  /** Without fees */
  static getCartSubTotalPrice(cart: AnyCart, type: Type): number | null {
    // The reverse of the total: here the fees are taken off for the main shop, and the ticket
    // shop's figure is used as it is.
    return read(
      cart,
      type,
      (main: Cart) =>
        toEuros(cents(main.total_global) - cents(main.delivery_fee) - cents(main.management_fee)),
      (tickets: VensaCartContent) => tickets.cart.cart_total ?? 0,
    );
  }

  static getCartDeliveryFee(cart: AnyCart, type: Type): number | null {
    return read(
      cart,
      type,
      (main: Cart) => main.delivery_fee ?? 0,
      (tickets: VensaCartContent) => toEuros(ticketDelivery(tickets)),
    );
  }

  static getCartManagementFee(cart: AnyCart, type: Type): number | null {
    return read(
      cart,
      type,
      (main: Cart) => main.management_fee ?? 0,
      (tickets: VensaCartContent) => tickets.cart.management_fees ?? 0,
    );
  }

  /** Formatted as 05-03-2024 */
  static getCartCreationDate(cart: AnyCart, type: Type): string | null {
    const moment = read(
      cart,
      type,
      (main: Cart) => main.createdAt?.date,
      (tickets: VensaCartContent) => tickets.cart.created_at,
    );
    // Works on the text, without a `Date`, so no time zone can shift the day. '2024-03-05 10:00'
    // gives '05-03-2024'; a missing date or another format matches nothing and ends as null.
    const [, year, month, day] = /^(\d{4})-(\d{2})-(\d{2})/.exec(moment ?? '') ?? [];
    return day ? `${day}-${month}-${year}` : null;
  }

  /** Total discount of the lines */
  static getCartProductDiscountAmount(cart: AnyCart, type: Type): number | null {
    return read(
      cart,
      type,
      (main: Cart) => toEuros(savedOnAll(main.cart_details)),
      (tickets: VensaCartContent) => toEuros(savedOnAll(tickets.cart_detail)),
    );
  }

  /** Discounts and gift codes minus fees, between 0 and the cart's total */
  static getCartTotalDiscountAmount(cart: AnyCart, type: Type): number | null {
    const total = this.getCartTotalPrice(cart, type);
    if (total === null) return null;
    // Gift codes count for the main shop alone. The `||` turns both the `false` of the other shop
    // and a missing list into an empty one.
    const codes = (type === CartType.Quvo && (cart as Cart).giftCodeUsages) || [];
    const given = codes.reduce((sum, { giftCode }) => sum + cents(giftCode.value), 0);
    const fees =
      cents(this.getCartManagementFee(cart, type)) + cents(this.getCartDeliveryFee(cart, type));
    const saved = cents(this.getCartProductDiscountAmount(cart, type)) + given - fees;
    // With 10.00 saved on lines, a code of 5.00 and fees of 6.40, the result is 8.60. A code of
    // 100.00 would be capped at the cart's total, and fees above the savings give 0 instead of a
    // negative discount.
    return toEuros(Math.max(Math.min(saved, cents(total)), 0));
  }

  static getProductTitle(product: AnyCartProduct, type: Type): string | null {
    return read(
      product,
      type,
      (main: CartProduct) => main.title,
      (article: VensaCartLine) => article.article_name ?? null,
    );
  }

  static getProductOriginalPrice(product: AnyCartProduct, type: Type): number | null {
    return read(
      product,
      type,
      (main: CartProduct) => main.priceVatNormal ?? null,
      (article: VensaCartLine) => article.article_retail_price ?? null,
    );
  }

  static getProductReducedPrice(product: AnyCartProduct, type: Type): number | null {
    return read(
      product,
      type,
      (main: CartProduct) => main.priceVat ?? null,
      (article: VensaCartLine) => article.article_quvo_price ?? null,
    );
  }

  /** In per cent */
  static getProductDiscount(product: AnyCartProduct, type: Type): number | null {
    // The sign is dropped, so -20 and 20 both read as 20. `||` also skips a rate of 0 and tries
    // the second field.
    return read(
      product,
      type,
      (main: CartProduct) => Math.abs(main.discountPercentage ?? 0),
      (article: VensaCartLine) =>
        Math.abs(article.article_discount_rate || article.article_discount_p || 0),
    );
  }

  /**
   * Takes field names with underscores, unlike `CartProduct`, and needs no shop type.
   */
  static getProductDiscountByPriceVatAndPriceVatNormal(product: {
    price_vat: number;
    price_vat_normal: number;
  }): number {
    return percentBelow(cents(product.price_vat_normal), cents(product.price_vat));
  }

  static getCartDetailQuantity(line: AnyCartLine, type: Type): number | null {
    // Both shops use the same field; going through `read` still gives null for an unknown shop.
    const quantity = ({ quantity }: AnyCartLine) => quantity;
    return read(line, type, quantity, quantity);
  }

  static getCartDetailTotalPrice(line: AnyCartLine): number {
    return toEuros(line.quantity * cents(paid(line)));
  }

  /** Unit price */
  static getCartDetailPrice(line: AnyCartLine): number {
    return toEuros(cents(paid(line)));
  }

  static getCartDetailTotalDiscountAmount(line: AnyCartLine): number {
    return toEuros(savedOn(line));
  }

  /** Unit price before discount */
  static getCartDetailValue(line: AnyCartLine): number {
    // Unlike the paid unit price above, this can come from the product instead of the line.
    return toEuros(pricesOf(line)[0]);
  }

  /** In per cent */
  static getCartDetailDiscountPercentage(line: AnyCartLine): number {
    return percentBelow(...pricesOf(line));
  }
}

/** Unit price before and after discount, in cents. Without both prices, the line uses those of its product. */
function pricesOf(line: AnyCartLine): [number, number] {
  // A price of 0 counts as missing. The pair is replaced as a whole, so that both prices have the
  // same source: a line with value 20 and price 0, whose product has 25 and 18, gives [2500,
  // 1800]. A line without a product keeps its own prices, zeros included.
  const prices: [number, number] = [cents(worth(line)), cents(paid(line))];
  const product = 'product' in line ? line.product : undefined;
  return prices.every(Boolean) || !product
    ? prices
    : [cents(product.priceVatNormal), cents(product.priceVat)];
}
