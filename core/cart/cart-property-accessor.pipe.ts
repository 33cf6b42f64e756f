/*
 * Gives templates access to the cart accessors by property name. The name is looked up in a table
 * of readers, and the matching one is called with the record and the shop type. Nothing is
 * computed or cached here beyond Angular's own handling of a pure pipe, which runs again when an
 * argument changes by reference, not when a record is mutated in place.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import type { CartType } from './cart.model';
import {
  CartPropertyAccessorService as Accessor,
  type CartPropertyName,
} from './cart-property-accessor.service';

/**
 * Turns the enum into a union of its string values, so that plain strings match.
 */
type Name = `${CartPropertyName}`;
/** `never`, because each reader takes its own kind of record */
type Reader = (record: never, type: `${CartType}`) => number | string | null;

/**
 * The `Record` type makes a new property name without a reader a compile error. The readers call
 * the accessor as a method, because some accessors use `this` and would lose it as bare
 * references.
 */
const READERS: Readonly<Record<Name, Reader>> = {
  cartTotalQuantity: (cart, type) => Accessor.getCartTotalQuantity(cart, type),
  cartSubTotalPrice: (cart, type) => Accessor.getCartSubTotalPrice(cart, type),
  cartTotalPrice: (cart, type) => Accessor.getCartTotalPrice(cart, type),
  cartDeliveryFee: (cart, type) => Accessor.getCartDeliveryFee(cart, type),
  cartManagementFee: (cart, type) => Accessor.getCartManagementFee(cart, type),
  cartCreationDate: (cart, type) => Accessor.getCartCreationDate(cart, type),
  cartProductDiscountAmount: (cart, type) => Accessor.getCartProductDiscountAmount(cart, type),
  cartTotalDiscountAmount: (cart, type) => Accessor.getCartTotalDiscountAmount(cart, type),
  productTitle: (product, type) => Accessor.getProductTitle(product, type),
  productOriginalPrice: (product, type) => Accessor.getProductOriginalPrice(product, type),
  productReducedPrice: (product, type) => Accessor.getProductReducedPrice(product, type),
  productDiscount: (product, type) => Accessor.getProductDiscount(product, type),
  // Readers without a `type` parameter work from the record's own fields, so the shop passed to
  // the pipe has no effect on them.
  productDiscountByPriceVatAndPriceVatNormal: (product) =>
    Accessor.getProductDiscountByPriceVatAndPriceVatNormal(product),
  cartDetailQuantity: (line, type) => Accessor.getCartDetailQuantity(line, type),
  cartDetailTotalPrice: (line) => Accessor.getCartDetailTotalPrice(line),
  cartDetailPrice: (line) => Accessor.getCartDetailPrice(line),
  cartDetailTotalDiscountAmount: (line) => Accessor.getCartDetailTotalDiscountAmount(line),
  cartDetailValue: (line) => Accessor.getCartDetailValue(line),
  cartDetailDiscountPercentage: (line) => Accessor.getCartDetailDiscountPercentage(line),
};

/**
 * `hasOwn` ignores inherited keys: 'toString' is not taken for a property name.
 */
const isName = (name: string): name is Name => Object.hasOwn(READERS, name);

/**
 * Reads one property of a cart, a line or a product, whichever shop it is from:
 * `{{ cart | cartproperty: cartType : 'cartTotalQuantity' }}`. Null for an unknown property.
 */
@Pipe({ name: 'cartproperty' })
export class CartPropertyAccessorPipe implements PipeTransform {
  /**
   * The cast switches off type checking, so the template must pair the name with the right kind of
   * record.
   */
  transform(record: unknown, type: `${CartType}`, name: string): number | string | null {
    return isName(name) ? READERS[name](record as never, type) : null;
  }
}
