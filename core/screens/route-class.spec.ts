/*
 * Passes three page names through one body in turn: each call removes every class containing
 * `route_`, even `old_route_x`, and leaves `program-1`.
 */
import { addClassToBodyFromRouterKey } from './route-class';

it('keeps only the class of the current page', () => {
  const body = document.createElement('body');
  body.className = 'program-1 old_route_x';
  for (const key of ['home', 'cartDetail', 'makeAWish']) addClassToBodyFromRouterKey(body, key);
  expect(body.className).toBe('program-1 route_make_awish');
});
