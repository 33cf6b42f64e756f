import type { ValidatorFn } from '@angular/forms';

/**
 * Phones type ’ and ‘, which the patterns of programmes refuse. The control's value gets ' instead, before
 * `rule` checks it, however it was entered. The field still shows what was typed: rewriting it would move the
 * caret.
 */
export const withStraightApostrophes =
  (rule: ValidatorFn): ValidatorFn =>
  (control) => {
    const value: unknown = control.value;
    if (typeof value === 'string' && /[‘’]/.test(value)) {
      control.setValue(value.replace(/[‘’]/g, "'"), {
        onlySelf: true,
        emitEvent: false,
        emitModelToViewChange: false,
      });
    }
    return rule(control);
  };
