import {
  MissingTranslationHandler,
  type MissingTranslationHandlerParams,
} from '@ngx-translate/core';

/** Shows a missing text as its key. Keys are reported against French, in which every text exists first. */
export class CommonMissingTranslationHandler extends MissingTranslationHandler {
  handle({ key, translateService }: MissingTranslationHandlerParams): string {
    const french = translateService.getTranslations('fr');
    if (french && /\w+\.\w+/.test(key) && !(key in french)) {
      console.warn(`No translation found for key "${key}"`);
    }
    return key;
  }
}
