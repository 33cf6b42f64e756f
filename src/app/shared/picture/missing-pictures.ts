import { DOCUMENT, inject } from '@angular/core';

const DRAWING = '/assets/img/picture-missing.svg';
/** They have an answer of their own to a picture that does not load. */
const EXCEPT = 'app-picture, app-covering, .leaflet-container';

/** Shows a drawing in place of each picture that does not load, wherever it stands. */
export function replaceMissingPictures(): void {
  const replace = ({ target }: Event) => {
    if (!(target instanceof HTMLImageElement) || target.src.endsWith(DRAWING)) return;
    if (target.closest(EXCEPT)) return;
    // Inside a `picture`, its sources come before `src`.
    for (const source of target.parentElement?.querySelectorAll('source') ?? []) source.srcset = '';
    target.src = DRAWING;
  };
  // The event does not bubble: it can only be captured.
  inject(DOCUMENT).addEventListener('error', replace, { capture: true });
}
