import { camelToSnake } from '../texts/text';

/** Adds the page's name to the body's classes, for global styles. */
export function addClassToBodyFromRouterKey(body: HTMLElement, routeName: string): void {
  const others = [...body.classList].filter((name) => name.includes('route_'));
  body.classList.remove(...others);
  body.classList.add(camelToSnake(`route_${routeName}`));
}
