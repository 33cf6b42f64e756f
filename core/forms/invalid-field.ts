const INVALID_FIELD =
  ':is(input, select, textarea):is([aria-invalid], .ng-invalid), [aria-invalid] input';

/** The first field of a form that shows an error */
export const invalidField = (form: Element | null | undefined): HTMLElement | null =>
  form?.querySelector<HTMLElement>(INVALID_FIELD) ?? null;

/** Safari leaves the focus in the field when a button is pressed: focusing it again would not scroll. */
export function showField(field: HTMLElement | null | undefined): void {
  field?.focus();
  field?.scrollIntoView({ block: 'nearest' });
}
