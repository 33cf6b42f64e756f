const componentOf = (address: string | undefined) => /components\/(\w+)/.exec(address ?? '')?.[1];

/**
 * Whether a navigation stays within the view of one component, on pages that show components under
 * ".../components/name". The visitor then keeps the place on the page.
 */
export function isNavigationWithinComponentView(
  oldUrl: string | undefined,
  newUrl: string | undefined,
): boolean {
  const component = componentOf(oldUrl);
  return component !== undefined && component === componentOf(newUrl);
}
