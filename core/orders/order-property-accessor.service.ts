/*
 * Holds one static reader per property, each taking a record and the shop it came from. Most go
 * through `read`, which applies the function for that shop and gives undefined for an unknown one;
 * many readers then turn this into null. Savings are added up in whole cents and become euros only
 * at the end, which keeps rounding errors of decimal fractions out of the sums.
 */
import { leftToPay, type UsedGiftCode } from '../checkout/cart-historic.model';
import { toCents, toEuros } from '../programme/money';
import {
  OrderType,
  type CartSnapshot,
  type Order,
  type OrderLine,
  type VensaOrderDetail,
  type VensaOrderLine,
} from './order.model';

type AnyOrder = Order | VensaOrderDetail;
type AnyLine = OrderLine | VensaOrderLine;
type Type = `${OrderType}`;

/** Picks the reader for the shop; undefined for an unknown shop. */
function read<Main, Tickets, Result>(
  record: Main | Tickets,
  type: Type,
  main: (record: Main) => Result,
  tickets: (record: Tickets) => Result,
): Result | undefined {
  // The casts trust `type` alone: nothing checks that the record has the shape of that shop.
  if (type === OrderType.Quvo) return main(record as Main);
  return type === OrderType.Vensa ? tickets(record as Tickets) : undefined;
}

/**
 * Parses the text form anew on each call.
 */
const snapshotOf = ({ cartHistoricJson: cart }: Order): CartSnapshot =>
  typeof cart === 'string' ? (JSON.parse(cart) as CartSnapshot) : cart;

/** In cents */
const savedOn = (quantity: number, elsewhere: number, paid: number): number =>
  quantity * ((toCents(elsewhere) ?? 0) - (toCents(paid) ?? 0));

const savedOnTickets = ({ quantity, article }: VensaOrderLine): number =>
  savedOn(quantity, article.articleRetailPrice, article.articleQuvoPrice);

const sum = (amounts: readonly number[]): number =>
  amounts.reduce((total, amount) => total + amount, 0);

/**
 * A missing list counts as empty, so a cart without lines has saved 0.
 */
function savedOnCart({ cart_detail = [], products = [] }: CartSnapshot): number {
  const bought = cart_detail.flatMap((line) => line.products);
  return sum(
    bought.map(({ product_id, quantity }) => {
      // Cart lines carry only a product id and a quantity; the prices are in `products`. A product
      // not listed there adds 0, and one that cost more than elsewhere lowers the sum: 3 × (2010 −
      // 1800) + 1 × (500 − 600) = 530 cents.
      const product = products.find(({ id }) => id === product_id);
      return product ? savedOn(quantity, product.priceVatNormal, product.priceVat) : 0;
    }),
  );
}

/**
 * Reads the order records of the older requests, which differ between the shops. Amounts are in euros.
 */
export class OrderPropertyAccessorService {
  static getOrderTotalWithoutFee(order: AnyOrder, type: Type): number | null {
    // Both shops use the same field name here, so one function serves as both readers.
    const total = ({ total }: AnyOrder) => total;
    return read(order, type, total, total) ?? null;
  }

  static getOrderTotalWithFees(order: AnyOrder, type: Type): number | null {
    const total = ({ total_global }: AnyOrder) => total_global;
    return read(order, type, total, total) ?? null;
  }

  static getOrderDeliveryAddress(order: AnyOrder, type: Type): object | null {
    const address = ({ delivery_address }: AnyOrder) => delivery_address;
    return read(order, type, address, address) ?? null;
  }

  /** The ticket shop has one address for delivery and billing. */
  static getOrderBillingAddress(order: AnyOrder, type: Type): object | null {
    return (
      read(
        order,
        type,
        (main: Order): object | null | undefined => main.billing_address,
        (tickets: VensaOrderDetail) => tickets.delivery_address,
      ) ?? null
    );
  }

  /** Unit price */
  static getCartDetailPrice(line: AnyLine, type: Type): number | null {
    // Takes the price of the first product; a line without products gives null.
    return (
      read(
        line,
        type,
        (main: OrderLine) => main.products?.[0]?.priceVat,
        (tickets: VensaOrderLine) => tickets.products?.[0]?.price,
      ) ?? null
    );
  }

  static getOrderShipmentReference(order: AnyOrder, type: Type): string | null {
    // `||` turns an empty reference into null too.
    return (type === OrderType.Quvo && (order as Order).shipment_reference) || null;
  }

  static getOrderShipmentState(order: AnyOrder, type: Type): number | null {
    // State 0 is a real state, so `||`, as used for the reference, would wrongly turn it into
    // null.
    return type === OrderType.Quvo ? (order as Order).state : null;
  }

  static getOrderGiftCodeUsages(order: AnyOrder, type: Type): readonly UsedGiftCode[] {
    // An empty list stands for no gift codes, a missing inner order and the ticket shop alike, so
    // `getOrderTotal` can pass it on unchecked.
    return (type === OrderType.Quvo && (order as Order).order?.gift_code_usages) || [];
  }

  /** The amount paid after gift codes */
  static getOrderTotal(order: AnyOrder, type: Type): number | null {
    // A total of 50 with gift codes of 19.90 and 14.95 leaves 15.15. Only null means that there is
    // no total; 0 goes on to the calculation.
    const total = this.getOrderTotalWithFees(order, type);
    return total === null ? null : leftToPay(total, this.getOrderGiftCodeUsages(order, type));
  }

  static getOrderPaidAt(order: AnyOrder, type: Type): string | undefined {
    return read(
      order,
      type,
      (main: Order) => snapshotOf(main).cart.payment_received_at?.date,
      (tickets: VensaOrderDetail) => tickets.updated_at.date,
    );
  }

  static getOrderDetailDiscountAmount(line: AnyLine, type: Type): number | undefined {
    // Undefined means an unknown shop. The test below compares with it explicitly, so that a
    // saving of 0 stays 0.
    const saved = read(
      line,
      type,
      (main: OrderLine) => savedOn(main.quantity, main.priceVatNormal, main.priceVat),
      savedOnTickets,
    );
    return saved === undefined ? undefined : toEuros(saved);
  }

  static getOrderTotalDiscountAmount(order: AnyOrder, type: Type): number | undefined {
    // Ticket orders from the list keep their lines in `cart`, single ones in `cart_details`; with
    // neither, the sum is 0. Two tickets at 8 instead of 10 save 2 × (1000 − 800) = 400 cents,
    // given as 4.
    const saved = read(
      order,
      type,
      (main: Order) => savedOnCart(snapshotOf(main)),
      ({ cart, cart_details }: VensaOrderDetail) =>
        sum((cart ? cart.vensaCartDetails : (cart_details ?? [])).map(savedOnTickets)),
    );
    return saved === undefined ? undefined : toEuros(saved);
  }
}
