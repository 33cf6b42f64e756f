import { ChangeDetectorRef, effect, inject } from '@angular/core';
import type { AbstractControl } from '@angular/forms';

/**
 * Has the calling component and the screens around it looked at again whenever the control changes its
 * value, its errors or its touched state: none of these is a signal.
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

/** Id of the line that shows a control's error, for the field to point at it. */
export function errorLineId(control: AbstractControl): string {
  const id = errorLines.get(control) ?? `field-error-${++lastLine}`;
  errorLines.set(control, id);
  return id;
}
