import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';

export interface InputError {
  code: string;
  message: string;
}

/** The text of a control's first error: `control.errors | inputerror: 'ZELBO.forms.errors'` */
@Pipe({ name: 'inputerror' })
export class InputErrorPipe implements PipeTransform {
  private readonly translations = inject(TranslateService);

  /** `confirmationTouched` false hides the error of a field whose confirmation is not filled in yet. */
  transform(
    errors: ValidationErrors | null | undefined,
    translationPrefix = 'forms.errors',
    translationFieldPrefix = 'forms.fields',
    confirmationTouched = true,
  ): InputError | null {
    const [code, value] = Object.entries(errors ?? {}).find(([, entry]) => Boolean(entry)) ?? [];
    if (!errors || code === undefined || confirmationTouched !== true) return null;
    // The programme provides the text of its rules, but may lack some.
    const ruleText = errors['webSettingsRuleMessage'] as string | null | undefined;
    if (code === 'webSettingsRule' && ruleText) return { code, message: ruleText };
    switch (code) {
      case 'notMatching': {
        // The errors may contain more than the two field names.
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
