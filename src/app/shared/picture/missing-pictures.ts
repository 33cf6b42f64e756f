import { DOCUMENT, inject } from '@angular/core';

const DRAWING = '/assets/img/picture-missing.svg';
/** These handle missing pictures themselves. */
const EXCEPT = 'app-picture, app-covering, .leaflet-container';

/** Replaces every picture that fails to load with a drawing. */
export function replaceMissingPictures(): void {
  const replace = ({ target }: Event) => {
    if (!(target instanceof HTMLImageElement) || target.src.endsWith(DRAWING)) return;
    if (target.closest(EXCEPT)) return;
    // In a `picture` element, sources take precedence over `src`.
    for (const source of target.parentElement?.querySelectorAll('source') ?? []) source.srcset = '';
    target.src = DRAWING;
  };
  // This event does not bubble.
  inject(DOCUMENT).addEventListener('error', replace, { capture: true });
}
