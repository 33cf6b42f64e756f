/**
 * Text keys that the site completes while it runs: each beginning as the code writes it, with every
 * ending that it can take. The codes of the API's answers, which complete "ZELBO.", are found by
 * themselves.
 */
export const completedKeys: Record<string, readonly string[]> = {
  'ZELBO.forms.errors.': [
    ...['required', 'invalid', 'minlength', 'maxlength', 'min', 'max'],
    ...['email', 'phone', 'zipcode', 'names', 'luhn', 'notMatching'],
    ...['incorrectPassword', 'serverError', 'error'],
  ],
};
