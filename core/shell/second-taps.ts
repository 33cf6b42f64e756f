import { DOCUMENT } from '@angular/common';
import { DestroyRef, inject } from '@angular/core';

/** Milliseconds and pixels between the two presses of a double tap */
const DURATION = 500;
const DISTANCE = 30;
/** Milliseconds after which an impatient member taps again, because the API has not answered yet */
const IMPATIENCE = 1000;

const CONTROLS = 'a, button, input, label, select, summary, textarea, [tabindex]';

interface Press {
  control: Element | null;
  /** The site's header with its menus, if the control is in it */
  menu?: Element | null;
  /** A control that outlives the page, such as "back", counts as another one on the next page. */
  path: string;
  x: number;
  y: number;
  time: number;
}

/**
 * Cancels the second click of a double click if it would hit another control than the first: a dialog, the next
 * page or the next line of a list has just appeared under the finger. Needs an injection context.
 */
export function ignoreSecondTaps(): void {
  const page = inject(DOCUMENT);
  const listening = new AbortController();
  inject(DestroyRef).onDestroy(() => listening.abort());
  const options = { capture: true, signal: listening.signal };

  const controlOf = (element: Element | null) => element?.closest(CONTROLS) ?? element;
  let pointer = 'mouse';
  let last: Press | undefined;
  let isCancelled = false;

  const isSecond = (press: Press, clicks: number): boolean => {
    if (!last || Math.hypot(press.x - last.x, press.y - last.y) > DISTANCE) return false;
    // Browsers count the clicks of a mouse by the system's settings, but not all of them count taps.
    // Menus open at once, so a later tap on their next entry is meant. So is one on the same "back".
    const isQuick = press.control === last.control || (press.menu && press.menu === last.menu);
    const patience = isQuick ? DURATION : IMPATIENCE;
    if (clicks < 2 && (pointer === 'mouse' || press.time - last.time > patience)) return false;
    if (press.path !== last.path) return true;
    // Quick taps on neighbours are meant: the first control is still in its place.
    const inFirstPlace = controlOf(page.elementFromPoint(last.x, last.y));
    return last.control !== press.control && last.control !== inFirstPlace;
  };

  const cancel = (event: Event) => {
    event.preventDefault();
    event.stopImmediatePropagation();
  };

  page.addEventListener('pointerdown', ({ pointerType }) => (pointer = pointerType), options);
  page.addEventListener(
    'mousedown',
    (event) => {
      const control = controlOf(event.target as Element | null);
      const press = {
        control,
        menu: control?.closest('header'),
        path: page.location.pathname,
        x: event.clientX,
        y: event.clientY,
        time: event.timeStamp,
      };
      isCancelled = isSecond(press, event.detail);
      // A third tap counts as a second one, but slow taps on one line after the other are meant.
      if (!isCancelled || !last) last = press;
      else if (press.time - last.time <= DURATION) last = { ...last, time: press.time };
      // Leaves the focus on the new page or dialog.
      if (isCancelled) cancel(event);
    },
    options,
  );
  page.addEventListener(
    'click',
    (event) => {
      // Scripts and the keyboard may click at any time.
      if (!isCancelled || !event.isTrusted || !event.detail) return;
      isCancelled = false;
      cancel(event);
    },
    options,
  );
}
