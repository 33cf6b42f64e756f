import { inject, Injectable } from '@angular/core';
import { TranslateLoader, type TranslationObject } from '@ngx-translate/core';
import { defer, map, timeout, type Observable } from 'rxjs';
import { fetchEarly } from '../programme/early-answers';
import { ENVIRONMENT } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';
import { withJoinedSigns } from './french-signs';

/** Timeout per attempt, in milliseconds. The page is covered meanwhile. */
const REQUEST_TIMEOUT = 30_000;

/**
 * Loads the programme's catalogue from the assets server, and the site's own texts (public/texts)
 * for keys that the catalogue lacks. Not through the interceptors, which wait for the programme
 * definition.
 */
@Injectable()
export class JsonTranslationLoader extends TranslateLoader {
  private readonly environment = inject(ENVIRONMENT);
  private readonly settings = inject(SettingsService);

  getTranslation(langCode: string): Observable<TranslationObject> {
    return defer(() => {
      const setting = this.settings.getSettingFromProgramSettings(
        this.environment.settings,
        langCode,
      );
      if (!setting) throw new Error('No apikey is associated with this hostname and this lang');
      // The version parameter bypasses caches.
      return Promise.all([
        this.fetchBackofficeTranslations(setting.apiKey, langCode, String(Date.now())),
        fetchOwnTexts(langCode),
      ]);
    }).pipe(
      timeout(REQUEST_TIMEOUT),
      map(([catalogue, ownTexts]) => withJoinedSigns(fillIn(catalogue, ownTexts))),
    );
  }

  fetchBackofficeTranslations(apiKey: string, langCode: string, hash: string) {
    const folder = `${this.environment.assetsPublicUrl}/medias/lang/${apiKey}`;
    return this.fetchTranslations(folder, langCode, hash);
  }

  async fetchTranslations(uri: string, langCode: string, hash: string): Promise<TranslationObject> {
    const answer = await fetchEarly(`${uri}/${langCode}.json?version=${hash}`, {
      headers: { 'Cache-Control': 'no-cache, no-store, max-age=0', 'ngsw-bypass': 'true' },
    });
    const catalogue = answer.status === 200 ? ((await answer.json()) as TranslationObject) : null;
    if (!catalogue) throw new Error('An error occurred while fetching translation');
    return catalogue;
  }
}

async function fetchOwnTexts(langCode: string): Promise<Record<string, string>> {
  const answer = await fetchEarly(`/texts/${langCode}.json`, { cache: 'no-cache' });
  if (!answer.ok) throw new Error('An error occurred while fetching the texts of the site');
  return (await answer.json()) as Record<string, string>;
}

/**
 * Adds the site's texts, under full keys such as "ZELBO.cart.title", where the catalogue has none.
 */
export function fillIn(
  catalogue: TranslationObject,
  ownTexts: Readonly<Record<string, string>>,
): TranslationObject {
  for (const [key, text] of Object.entries(ownTexts)) add(catalogue, key.split('.'), text);
  return catalogue;
}

function add(group: TranslationObject, [name, ...rest]: string[], text: string): void {
  if (!rest.length) {
    group[name] ??= text;
    return;
  }
  const inner = (group[name] ??= {});
  if (typeof inner === 'object') add(inner as TranslationObject, rest, text);
}
