import { DOCUMENT } from '@angular/common';
import { inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { defer, lastValueFrom, retry, timeout } from 'rxjs';
import { isRefusal } from '../api/api-answer';
import { fetchEarly } from '../programme/early-answers';
import { ENVIRONMENT, type ProgramSetting } from '../programme/environment';
import { LoaderService } from '../screens/loader.service';
import type { ProgramDefinition } from '../programme/program-definition.model';
import { SettingsService } from '../programme/settings.service';
import { showMissingTexts, showStartFailure, uncoverStart } from '../errors/start-failure';
import { asDefinition } from './read-definition';
import { StartLanguageService } from './start-language.service';

/** Timeout per attempt. The page is covered meanwhile. */
const REQUEST_TIMEOUT = 30_000;

// Application initializers, in the order of `app.config.ts`. Angular starts them one after the
// other, and creates the root component when all have completed.

/** Covers the page until these three have ended, with success or failure. */
export function addStartVoters(): void {
  const loader = inject(LoaderService);
  ['translations', 'authentication', 'cookies'].forEach((name) => loader.addVoter(name, true));
}

/** Sets the language. The texts load in the background. */
export async function translateFactory(): Promise<void> {
  const page = inject(DOCUMENT);
  const translate = inject(TranslateService);
  const { langs } = inject(ENVIRONMENT);

  const { language } = await inject(StartLanguageService).choose();
  translate.addLangs(langs.map(({ code }) => code));
  translate.setFallbackLang(language);
  translate.use(language).subscribe({
    next: () => {
      page.documentElement.lang = language;
      uncoverStart(page);
    },
    error: () => showMissingTexts(page),
  });
}

/** Requests the programme definition in parallel with the texts. */
export async function programDefinitionFactory(): Promise<void> {
  const page = inject(DOCUMENT);
  const { apiUrl } = inject(ENVIRONMENT);
  const settings = inject(SettingsService);

  const { setting } = await inject(StartLanguageService).choose();
  if (!setting) {
    showStartFailure(page);
    return;
  }
  fetchDefinition(apiUrl, setting).then(
    (definition) => {
      settings.setSetting({ ...setting, definition });
      const client = definition.client ? ` client-${definition.client.code}` : '';
      page.body.className += ` program-${definition.id}${client}`;
    },
    (error: unknown) => {
      console.error('The programme definition did not arrive', error);
      showStartFailure(page);
    },
  );
}

/** Uses `fetch`: the HTTP interceptors wait for this very definition. */
function fetchDefinition(apiUrl: string, setting: ProgramSetting): Promise<ProgramDefinition> {
  const address = `${apiUrl}/${setting.locale}/${setting.apiKey}/program/get_program_definition`;
  const ask = async () => {
    const answer = await fetchEarly(address, { headers: { 'ngsw-bypass': 'true' } });
    if (answer.status !== 200) throw new Error(`Status ${answer.status}`);
    const body: unknown = await answer.json();
    const definition = isRefusal(body) ? undefined : asDefinition(body);
    if (!definition) throw new Error('No programme definition');
    return definition;
  };
  return lastValueFrom(defer(ask).pipe(timeout(REQUEST_TIMEOUT), retry({ count: 2, delay: 1000 })));
}
