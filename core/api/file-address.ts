import { inject } from '@angular/core';
import { combineLatest, map, type MonoTypeOperatorFunction } from 'rxjs';
import { ENVIRONMENT } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';

/**
 * Turns the name with which the API answers, once it has made a document out, into the address where
 * everybody who knows it can fetch the document. The name comes ready for an address.
 */
export function injectFileAddress(): MonoTypeOperatorFunction<string> {
  const { apiUrl } = inject(ENVIRONMENT);
  const settings = inject(SettingsService);
  return (name$) =>
    combineLatest([settings.getSettingOnce(), name$]).pipe(
      map(([{ apiKey }, name]) => `${apiUrl}/fr/${apiKey}/files/${name}`),
    );
}
