import { DOCUMENT } from '@angular/common';
import { DestroyRef, inject } from '@angular/core';

/** Milliseconds that a member needs to notice a new control and decide to tap it */
const REACTION = 400;
/** Milliseconds after a press during which the page may still change because of it */
const PATIENCE = 10_000;
/** Pixels between two presses of the same place */
const DISTANCE = 30;

const CONTROLS = 'a, button, input, label, select, summary, textarea, [tabindex]';
const OPENERS = 'button[aria-expanded], button[aria-haspopup]';

/** A control that outlives the page, such as "back", counts as another one on the next page. */
interface Target {
  readonly control: Element | null;
  readonly path: string;
}

const isSame = (one: Target, other: Target): boolean =>
  one.control === other.control && one.path === other.path;

interface Press {
  readonly event: MouseEvent;
  readonly target: Target;
  /** What is at the same place now, and since when */
  current: Target;
  since: number;
}

/**
 * Cancels a tap on a control that has only just appeared under the finger: it was meant for the one before, such as
 * the last page's button or the removed line of a list. A double tap on a button that opens something does not close
 * it again. Needs an injection context.
 */
export function ignoreSecondTaps(): void {
  const page = inject(DOCUMENT);
  const listening = new AbortController();
  inject(DestroyRef).onDestroy(() => listening.abort());
  const options = { capture: true, signal: listening.signal };

  let pointer: PointerEvent | undefined;
  let last: Press | undefined;
  let isCancelled = false;

  const targetOf = ({ clientX, clientY }: MouseEvent): Target => {
    const element = page.elementFromPoint(clientX, clientY);
    return { control: element?.closest(CONTROLS) ?? element, path: page.location.pathname };
  };
  const look = (press: Press) => {
    const current = targetOf(press.event);
    if (!isSame(current, press.current)) press.since = performance.now();
    press.current = current;
  };
  const watch = (press: Press) => {
    if (press !== last) return;
    look(press);
    if (performance.now() - press.event.timeStamp > PATIENCE) last = undefined;
    else requestAnimationFrame(() => watch(press));
  };

  const isUnmeant = ({ clientX, clientY, detail }: MouseEvent): boolean => {
    if (!pointer || !last) return false;
    const { event, target } = last;
    if (Math.hypot(clientX - event.clientX, clientY - event.clientY) > DISTANCE) return false;
    look(last);
    // A control that was only covered for a moment is not new.
    if (isSame(last.current, target) && !target.control?.matches(OPENERS)) return false;
    // Browsers count the clicks of a mouse by the system's settings, but not all of them count taps.
    if (pointer.pointerType === 'mouse') return detail > 1;
    return pointer.timeStamp - last.since < REACTION;
  };

  const cancel = (event: Event) => {
    event.preventDefault();
    event.stopImmediatePropagation();
  };

  page.addEventListener('pointerdown', (event) => (pointer = event), options);
  // The finger scrolls the page: the member sees what comes under it.
  page.addEventListener('pointercancel', () => (last = undefined), options);
  page.addEventListener(
    'mousedown',
    (event) => {
      isCancelled = isUnmeant(event);
      // Leaves the focus on the new page or dialog.
      if (isCancelled) return cancel(event);
      const target = targetOf(event);
      last = { event, target, current: target, since: event.timeStamp };
      watch(last);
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
