import {
  provideMissingTranslationHandler,
  provideTranslateLoader,
  provideTranslateService,
} from '@ngx-translate/core';
import { JsonTranslationLoader } from './json-translation.loader';
import { CommonMissingTranslationHandler } from './missing-translation.handler';

/** Texts come from the programme's catalogue. A page without texts is no page: it is asked for again. */
export const provideTranslations = () =>
  provideTranslateService({
    loader: provideTranslateLoader(JsonTranslationLoader),
    missingTranslationHandler: provideMissingTranslationHandler(CommonMissingTranslationHandler),
    retry: { count: 2, delay: 1000 },
  });
