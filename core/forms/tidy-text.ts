import type { ValidatorFn } from '@angular/forms';

/**
 * Programmes' patterns refuse the apostrophes that phones type, ’ and ‘, and the blanks that come along when a text is
 * copied. The control's value gets ' instead, and loses blanks at its ends, before `rule` checks it, however it was
 * entered. The field still shows what was typed: rewriting it would move the caret.
 */
export const withTidyText =
  (rule: ValidatorFn): ValidatorFn =>
  (control) => {
    const value: unknown = control.value;
    if (typeof value !== 'string') return rule(control);
    const tidy = value.trim().replace(/[‘’]/g, "'");
    if (tidy !== value) {
      control.setValue(tidy, {
        onlySelf: true,
        emitEvent: false,
        emitModelToViewChange: false,
      });
      // "Required" has checked the blanks, and accepted them.
      if (!tidy) return control.errors;
    }
    return rule(control);
  };
