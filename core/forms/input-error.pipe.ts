import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';

/** One error of a field, ready to be shown. */
export interface InputError {
  code: string;
  message: string;
}

/** The first error of a control, in words: `control.errors | inputerror: 'ZELBO.forms.errors'`. */
@Pipe({ name: 'inputerror' })
export class InputErrorPipe implements PipeTransform {
  private readonly translations = inject(TranslateService);

  /** Until `confirmationTouched`, a field whose confirmation is still to be typed stays silent. */
  transform(
    errors: ValidationErrors | null | undefined,
    translationPrefix = 'forms.errors',
    translationFieldPrefix = 'forms.fields',
    confirmationTouched = true,
  ): InputError | null {
    const [code, value] = Object.entries(errors ?? {}).find(([, entry]) => Boolean(entry)) ?? [];
    if (!errors || code === undefined || confirmationTouched !== true) return null;
    switch (code) {
      case 'webSettingsRule':
        // The programme words its own rules.
        return { code, message: errors['webSettingsRuleMessage'] as string };
      case 'notMatching': {
        // Other errors may stand beside the names of the two fields.
        const fields = Object.entries(errors)
          .filter(([, field]) => typeof field === 'string')
          .map(([name, field]) => [name, this.getTranslation(translationFieldPrefix, field)]);
        const parameters = Object.fromEntries(fields) as Record<string, string>;
        return { code, message: this.getTranslation(translationPrefix, code, parameters) };
      }
      case 'min':
      case 'max':
        return { code, message: this.getTranslation(translationPrefix, code, value as object) };
      default: {
        const isWorded = (name: string) =>
          this.getTranslation(translationPrefix, name) !== `${translationPrefix}.${name}`;
        const worded = [code, 'invalid'].find(isWorded) ?? code;
        return { code, message: this.getTranslation(translationPrefix, worded) };
      }
    }
  }

  getTranslation(
    translationPrefix: string | null | undefined,
    code: string,
    interpolateParams?: object,
  ): string {
    const key = translationPrefix ? `${translationPrefix}.${code}` : code;
    return this.translations.instant(key, interpolateParams) as string;
  }
}
