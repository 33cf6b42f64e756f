const INVALID_FIELD =
  ':is(input, select, textarea):is([aria-invalid], .ng-invalid), [aria-invalid] input';

/** The first field of a form that shows an error */
export const invalidField = (form: Element | null | undefined): HTMLElement | null =>
  form?.querySelector<HTMLElement>(INVALID_FIELD) ?? null;
