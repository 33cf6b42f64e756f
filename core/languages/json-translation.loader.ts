import { inject, Injectable } from '@angular/core';
import { TranslateLoader, type TranslationObject } from '@ngx-translate/core';
import { defer, timeout, type Observable } from 'rxjs';
import { ENVIRONMENT } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';
import { withJoinedSigns } from './french-signs';

/** How long an attempt may take, in milliseconds: until then the page is covered. */
const PATIENCE = 30_000;

/**
 * Fetches the catalogue of a language from the assets server. Each language has the catalogue of its
 * own programme; the request leaves outside the request chain, which waits for the programme.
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
      // A new address every time: no cache on the way may answer with yesterday's texts.
      return this.fetchBackofficeTranslations(setting.apiKey, langCode, String(Date.now()));
    }).pipe(timeout(PATIENCE));
  }

  fetchBackofficeTranslations(apiKey: string, langCode: string, hash: string) {
    const folder = `${this.environment.assetsPublicUrl}/medias/lang/${apiKey}`;
    return this.fetchTranslations(folder, langCode, hash);
  }

  async fetchTranslations(uri: string, langCode: string, hash: string): Promise<TranslationObject> {
    const answer = await fetch(`${uri}/${langCode}.json?version=${hash}`, {
      headers: { 'Cache-Control': 'no-cache, no-store, max-age=0', 'ngsw-bypass': 'true' },
    });
    const catalogue = answer.status === 200 ? ((await answer.json()) as TranslationObject) : null;
    if (!catalogue) throw new Error('An error occurred while fetching translation');
    return withJoinedSigns(catalogue);
  }
}
