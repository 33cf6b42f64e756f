const componentOf = (address: string | undefined) => /components\/(\w+)/.exec(address ?? '')?.[1];

/**
 * Whether both addresses are below the same ".../components/name". The scroll position then stays.
 */
export function isNavigationWithinComponentView(
  oldUrl: string | undefined,
  newUrl: string | undefined,
): boolean {
  const component = componentOf(oldUrl);
  return component !== undefined && component === componentOf(newUrl);
}
