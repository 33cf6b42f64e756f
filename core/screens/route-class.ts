import { camelToSnake } from '../texts/text';

/** Names the page on the body, so that styles outside of it can tell where they are. */
export function addClassToBodyFromRouterKey(body: HTMLElement, routeName: string): void {
  const others = [...body.classList].filter((name) => name.includes('route_'));
  body.classList.remove(...others);
  body.classList.add(camelToSnake(`route_${routeName}`));
}
