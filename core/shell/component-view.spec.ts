/*
 * Checks when a navigation counts as staying within one component, from pairs of old and new
 * addresses.
 */
import { isNavigationWithinComponentView } from './component-view';

// A changed query still counts as staying. Two addresses without a component do not, although both
// names are then undefined.
it.each([
  ['/fr/components/buttons', '/fr/components/buttons?tab=2', true],
  ['/fr/components/buttons', '/fr/components/cards', false],
  ['/fr/home-connected', '/fr/components/buttons', false],
  ['/fr/home-connected', '/fr/account', false],
  [undefined, '/fr/components/buttons', false],
])('%s to %s stays within a component: %s', (oldUrl, newUrl, expected) =>
  expect(isNavigationWithinComponentView(oldUrl, newUrl)).toBe(expected),
);
