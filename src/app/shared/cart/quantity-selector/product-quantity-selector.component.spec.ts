/*
 * Tests the quantity selector by recording its two outputs in one list, in the order they fire,
 * and comparing that list and the field's value with a table of expectations. The component is
 * built with a real store that holds a cart line of 12, so tests can choose between starting from
 * the limits, a wanted quantity or the cart.
 */
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { GetCartSuccess } from '@core/cart/cart.actions';
import type { QuantityLimits } from '@core/cart/cart.model';
import { ResponsiveService } from '@core/device/responsive.service';
import { CART_MOCK } from '@core/samples/shop.samples';
import { appReducers } from '@core/startup/app-reducers';
import { ProductQuantitySelectorComponent } from './product-quantity-selector.component';

describe('ProductQuantitySelectorComponent', () => {
  // The size decides whether the component offers a number field or, for "xs", a list.
  async function show(
    limits: QuantityLimits = {},
    inputs: Record<string, unknown> = {},
    size = 'sm',
  ) {
    TestBed.configureTestingModule({
      providers: [
        provideStore(appReducers),
        provideTranslateService(),
        { provide: ResponsiveService, useValue: { size: signal(size) } },
      ],
    });
    // The product id 5 equals that of the product input, and the tests that start from the cart
    // repeat the value 20 in their cartDetail.
    const line = { id: 1, quantity: 12, value: 20, price: 18, product: { id: 5, title: 'Lamp' } };
    TestBed.inject(Store).dispatch(GetCartSuccess({ ...CART_MOCK, cart_details: [line] }));
    // Quantities and errors share this list, so their relative order is tested too.
    const told: unknown[] = [];
    const fixture = TestBed.createComponent(ProductQuantitySelectorComponent, {
      bindings: [
        inputBinding('product', () => ({ id: 5, ...limits })),
        ...Object.entries(inputs).map(([name, value]) => inputBinding(name, () => value)),
        outputBinding<unknown>('quantityChange', (quantity) => told.push(quantity)),
        outputBinding<{ type: string; isOverLimit: boolean; limit: number }>(
          'quantityError',
          ({ type, isOverLimit, limit }) => told.push(`${type} ${limit} ${isOverLimit}`),
        ),
      ],
    });
    await fixture.whenStable();
    const view = fixture.nativeElement as HTMLElement;
    // Relies on the template placing the minus button before the plus button.
    const [less, more] = view.querySelectorAll('button');
    const field = view.querySelector('input, select') as HTMLInputElement | HTMLSelectElement;
    return {
      field,
      /** The events of each step, and the value of the field */
      async after(...steps: string[]) {
        for (const step of steps) {
          if (step === '+') more.click();
          else if (step === '-') less.click();
          else {
            // Sets the value, then sends change and blur, as a browser does when someone edits a
            // field and leaves it.
            field.value = step;
            field.dispatchEvent(new Event('change'));
            field.dispatchEvent(new Event('blur'));
          }
          await fixture.whenStable();
        }
        // Empties the list while reading it, so a second call would report only newer events.
        return [told.splice(0).join(', '), field.value];
      },
    };
  }

  // Expected events read as quantities, or as type, limit and isOverLimit. The flag is true when a
  // typed number beyond the limit is kept, and false when a button stops at the limit or returns
  // to it. With a maximum of 4, typing 9 tells "9, max 4 true", and minus then tells "max 4 false,
  // 4". The leading number is the starting quantity, told before any step.
  it.each<[string, QuantityLimits, string[], string, string]>([
    ['one more and one less', {}, ['+', '-'], '1, 2, 1', '1'],
    ['never none', {}, ['-'], '1, min 0 false', '1'],
    ['starts at the minimum', { min_qty: 3 }, ['-'], '3, min 3 false', '3'],
    ['and goes back up to it', { min_qty: 3 }, ['1', '+'], '3, 1, min 3 true, min 3 false, 3', '3'],
    ['the smaller limit', { max_qty: 5, max_available: 2 }, ['+', '+'], '1, 2, max 2 false', '2'],
    ['no limit without a count', { max_available: null }, ['40'], '1, 40', '40'],
    ['a typed number stays', { max_qty: 4 }, ['9'], '1, 9, max 4 true', '9'],
    [
      'and comes down to the limit',
      { max_qty: 4 },
      ['9', '-'],
      '1, 9, max 4 true, max 4 false, 4',
      '4',
    ],
    ['typed nothing', {}, ['0'], '1, 0, min 0 true', '0'],
    ['what is no number is forgotten', {}, ['3', 'two', '1.5'], '1, 3', '3'],
    ['an empty field is filled', { min_qty: 2 }, [''], '2, , 2', '2'],
  ])('%s', async (_, limits, steps, expected, shown) => {
    const { after } = await show(limits);
    expect(await after(...steps)).toEqual([expected, shown]);
  });

  // The wanted quantity is brought into the limits before it is first told: 3 with a maximum of 2
  // starts at 2, and -1 starts at 1.
  it.each([
    [3, {}, '3'],
    [3, { max_qty: 2 }, '2'],
    [1, { min_qty: 2 }, '2'],
    [-1, {}, '1'],
    [null, {}, '1'],
  ])('starts with a wanted quantity of %s and the limits %o: %s', async (wanted, limits, start) => {
    const { after } = await show(limits, { wanted });
    expect(await after()).toEqual([start, start]);
  });

  // The stored 12 is above the maximum of 5 but is not cut down. The list gets an extra entry for
  // it after 1 to 10, as a select can't show a value it has no option for.
  it('starts with the quantity in the cart, also in the list on phones', async () => {
    const cartDetail = { value: 20 };
    const { after, field } = await show(
      { max_qty: 5 },
      { useCartQuantity: true, cartDetail },
      'xs',
    );
    expect([...field.children].map(({ textContent }) => textContent)).toEqual(
      [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12].map(String),
    );
    expect(await after('7')).toEqual(['12, 7, max 5 true', '7']);
  });

  // Clearing the field tells an empty quantity first, then the 12 from the cart instead of the
  // minimum.
  it('restores the quantity of an emptied cart line', async () => {
    const { after } = await show({}, { useCartQuantity: true, cartDetail: { value: 20 } });
    expect(await after('')).toEqual(['12, , 12', '12']);
  });
});
