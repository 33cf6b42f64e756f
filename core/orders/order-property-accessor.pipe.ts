/*
 * Turns a property name from a template into a call of the matching static reader. The name is
 * looked up in `readers`, the reader gets the record and the shop, and its value goes out
 * unchanged, except for the payment date, which is written out in the chosen language.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import { OrderPropertyName, type OrderType } from './order.model';
import { OrderPropertyAccessorService } from './order-property-accessor.service';

/**
 * `satisfies` makes the compiler demand an entry for each `OrderPropertyName` and an existing
 * static member for each entry.
 */
const readers = {
  [OrderPropertyName.OrderTotalWithoutFee]: 'getOrderTotalWithoutFee',
  [OrderPropertyName.OrderTotalWithFees]: 'getOrderTotalWithFees',
  [OrderPropertyName.OrderDeliveryAddress]: 'getOrderDeliveryAddress',
  [OrderPropertyName.OrderBillingAddress]: 'getOrderBillingAddress',
  [OrderPropertyName.CartDetailPrice]: 'getCartDetailPrice',
  [OrderPropertyName.OrderShipmentState]: 'getOrderShipmentState',
  [OrderPropertyName.OrderShipmentReference]: 'getOrderShipmentReference',
  [OrderPropertyName.OrderGiftCodeUsages]: 'getOrderGiftCodeUsages',
  [OrderPropertyName.OrderTotal]: 'getOrderTotal',
  [OrderPropertyName.OrderPaidAt]: 'getOrderPaidAt',
  [OrderPropertyName.OrderDetailDiscountAmount]: 'getOrderDetailDiscountAmount',
  [OrderPropertyName.OrderTotalDiscountAmount]: 'getOrderTotalDiscountAmount',
} as const satisfies Record<OrderPropertyName, keyof typeof OrderPropertyAccessorService>;

/**
 * Looks at own keys only, so an inherited name such as "toString" counts as unknown.
 */
const isName = (name: string): name is OrderPropertyName => Object.hasOwn(readers, name);

type Reader = (record: unknown, type: `${OrderType}`) => unknown;

/**
 * Reads a property of an older order record: `{{ order | orderproperty: 'quvo' : 'total' }}`. Null for an
 * unknown property.
 */
@Pipe({ name: 'orderproperty' })
export class OrderPropertyAccessorPipe implements PipeTransform {
  transform(
    record: unknown,
    type: `${OrderType}`,
    name: string,
    { langCode = 'fr' }: { langCode?: string } = {},
  ): unknown {
    if (!isName(name)) return null;
    // The readers take different record types, so the cast gives them one signature; the caller
    // must pass a record that fits the name and the shop.
    const reader = OrderPropertyAccessorService[readers[name]] as Reader;
    // The class is passed as `this` because `getOrderTotal` calls other readers through it.
    const value = reader.call(OrderPropertyAccessorService, record, type);
    return name === OrderPropertyName.OrderPaidAt ? writeDay(value, langCode) : value;
  }
}

/** "2024-03-05 10:00:00" gives "05 mars 2024". */
function writeDay(moment: unknown, langCode: string): string | undefined {
  // A missing moment becomes the text "undefined", which does not match, so the result is
  // undefined.
  const [, year, month, day] = /^(\d{4})-(\d{2})-(\d{2})/.exec(String(moment)) ?? [];
  if (!day) return undefined;
  // Months count from 0, so "03" becomes 2. The date is both built and written in UTC; in a local
  // zone west of Greenwich, midnight on 5 March would be shown as 4 March.
  return new Intl.DateTimeFormat(langCode, {
    day: '2-digit',
    month: 'long',
    year: 'numeric',
    timeZone: 'UTC',
  }).format(Date.UTC(Number(year), Number(month) - 1, Number(day)));
}
