import {
  provideMissingTranslationHandler,
  provideTranslateLoader,
  provideTranslateService,
} from '@ngx-translate/core';
import { JsonTranslationLoader } from './json-translation.loader';
import { CommonMissingTranslationHandler } from './missing-translation.handler';

/** Translation service with retries: without texts, no page is usable. */
export const provideTranslations = () =>
  provideTranslateService({
    loader: provideTranslateLoader(JsonTranslationLoader),
    missingTranslationHandler: provideMissingTranslationHandler(CommonMissingTranslationHandler),
    retry: { count: 2, delay: 1000 },
  });
