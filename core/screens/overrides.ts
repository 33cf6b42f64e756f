import { inject, provideAppInitializer } from '@angular/core';
import { TemplateService, type ScreenLoader } from './template.service';
import { templates, type TemplateKey } from '../startup/templates';

/**
 * Lays the client's screens over the platform's when the application starts, so that the first page
 * is already the client's.
 */
export const initializeOverrides = (overrides: Partial<Record<TemplateKey, ScreenLoader>>) =>
  provideAppInitializer(() =>
    inject(TemplateService).templates$.next({ ...templates, ...overrides }),
  );
