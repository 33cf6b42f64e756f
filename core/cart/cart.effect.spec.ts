import { LoginCheckSuccess } from '../session/login.actions';
import { LogoutSuccess } from '../session/logout.actions';
import { startSession } from '../session/session.testing';
import { GetCart } from './cart.actions';
import { CartEffect } from './cart.effect';
import { selectCart } from './shop.selectors';

it('leaves nothing in the cart of a member who has signed out meanwhile', () => {
  const { network, store } = startSession([CartEffect]);
  const cart = store.selectSignal(selectCart);
  const fetchCart = () => {
    store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
    store.dispatch(GetCart());
    return network.expectOne(({ url }) => url.endsWith('/shop/cart/get'));
  };

  fetchCart().flush({ content: { cart: { id: 1 } } });
  expect(cart()).toEqual({ id: 1 });

  const late = fetchCart();
  store.dispatch(LogoutSuccess());
  expect(cart()).toBeUndefined();
  expect(late.cancelled).toBe(true);
});
