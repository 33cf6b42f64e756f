import {
  MissingTranslationHandler,
  type MissingTranslationHandlerParams,
} from '@ngx-translate/core';

/** Shows the key, and logs it if the French catalogue is loaded: French has every text. */
export class CommonMissingTranslationHandler extends MissingTranslationHandler {
  handle({ key, translateService }: MissingTranslationHandlerParams): string {
    const french = translateService.getTranslations('fr');
    if (french && /\w+\.\w+/.test(key) && !(key in french)) {
      console.warn(`No translation found for key "${key}"`);
    }
    return key;
  }
}
