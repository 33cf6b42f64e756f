import { Pipe, type PipeTransform } from '@angular/core';
import { capitalize } from '../texts/text';
import type { CartType } from './cart.model';
import { CartPropertyAccessorService, CartPropertyName } from './cart-property-accessor.service';

type Name = `${CartPropertyName}`;
type Reader = (value: unknown, type?: `${CartType}`) => number | string | null;

const names: ReadonlySet<string> = new Set(Object.values(CartPropertyName));
const isName = (name: string): name is Name => names.has(name);

/**
 * What a cart, a line or a product says, by the property's name:
 * `{{ cart | cartproperty: cartType : 'cartTotalQuantity' }}`. Null for a name that there is not.
 */
@Pipe({ name: 'cartproperty' })
export class CartPropertyAccessorPipe implements PipeTransform {
  transform(value: unknown, type: `${CartType}`, name: string): number | string | null {
    if (!isName(name)) return null;
    const reader = `get${capitalize(name) as Capitalize<Name>}` as const;
    return (CartPropertyAccessorService[reader] as Reader).call(
      CartPropertyAccessorService,
      value,
      type,
    );
  }
}
