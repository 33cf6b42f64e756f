import { ChangeDetectorRef, effect, inject } from '@angular/core';
import type { AbstractControl } from '@angular/forms';

/**
 * Marks the calling component for change detection when the control's value, errors or touched state
 * change: these are no signals.
 */
export function checkViewWith(control: () => AbstractControl | null | undefined): void {
  const view = inject(ChangeDetectorRef);
  effect((onCleanup) => {
    const changes = control()?.events.subscribe(() => view.markForCheck());
    onCleanup(() => changes?.unsubscribe());
  });
}

const errorLines = new WeakMap<AbstractControl, string>();
let lastLine = 0;

/** Id of the element that shows the control's error, for `aria-describedby` */
export function errorLineId(control: AbstractControl): string {
  const id = errorLines.get(control) ?? `field-error-${++lastLine}`;
  errorLines.set(control, id);
  return id;
}
