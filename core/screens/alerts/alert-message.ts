import type { TranslateService } from '@ngx-translate/core';

/** A key of a group of texts has no text itself, and stays as it is. */
export function translateText(
  translations: TranslateService,
  key: string,
  interpolation?: Record<string, unknown>,
): string {
  const text: unknown = key && translations.instant(key, interpolation);
  return typeof text === 'string' ? text : key;
}
