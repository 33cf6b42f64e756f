import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import { GetCart, GetCartFailure, GetCartSuccess } from './cart.actions';
import type { Cart } from './cart.model';
import { appReducers } from '../startup/app-reducers';
import { CartGuard } from './cart.guard';
import { PlaceholderComponent } from '../screens/placeholder.component';

const cartOf = (total_quantity: number | string): Cart => ({
  id: 1,
  total: 0,
  total_global: 0,
  total_quantity,
  cart_details: [],
});

describe('CartGuard', () => {
  let requested: number;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideStore(appReducers),
        provideRouter([
          { path: 'cart', canActivate: [CartGuard], component: PlaceholderComponent },
          { path: '**', component: PlaceholderComponent },
        ]),
      ],
    });
    requested = 0;
    TestBed.inject(ScannedActionsSubject).subscribe(({ type }) => {
      if (type === GetCart.type) requested++;
    });
  });

  it.each([
    ['2', '/cart'],
    [0, '/'],
  ])('with %s articles leads to %s', async (quantity, end) => {
    TestBed.inject(Store).dispatch(GetCartSuccess(cartOf(quantity)));
    await RouterTestingHarness.create('/cart');
    expect(TestBed.inject(Router).url).toBe(end);
  });

  it('waits on the first page for the cart that is on its way', async () => {
    const opening = RouterTestingHarness.create('/cart');
    await Promise.resolve();
    TestBed.inject(Store).dispatch(GetCartSuccess(cartOf(1)));
    await opening;
    expect(TestBed.inject(Router).url).toBe('/cart');
    expect(requested).toBe(0);
  });

  it('asks again for a cart that could not be fetched, and leads home without one', async () => {
    const harness = await RouterTestingHarness.create('/before');
    const opening = harness.navigateByUrl('/cart');
    await vi.waitFor(() => expect(requested).toBe(1));
    TestBed.inject(Store).dispatch(GetCartFailure());
    await opening;
    expect(TestBed.inject(Router).url).toBe('/');
  });
});
