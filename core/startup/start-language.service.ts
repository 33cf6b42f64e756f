/*
 * Picks the language and the programme setting with which the page starts. The candidates are
 * ranked: the language in the address, the stored one, the translation service's current one, then
 * the environment's default. The first candidate wins if a setting exists for it; otherwise the
 * first later candidate with a setting supplies both. A sign-in callback address is rewritten
 * before the address is read, so the stored language can win there.
 */
import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NativeShellService } from '../native/native-shell.service';
import { LangService } from '../languages/lang.service';
import { ENVIRONMENT, type ProgramSetting } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';
import { StorageService } from '../device/storage.service';

export interface StartChoice {
  language: string;
  /** Null if no programme is configured for this host. */
  setting: ProgramSetting | null;
}

/** Chooses language and programme once per page load. */
@Injectable({ providedIn: 'root' })
export class StartLanguageService {
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(ENVIRONMENT);
  private readonly nativeShell = inject(NativeShellService);
  private readonly settings = inject(SettingsService);
  private readonly storage = inject(StorageService);
  private readonly translate = inject(TranslateService);

  /**
   * Holds the promise, not its result, so callers that arrive while the decision is still running
   * share one run.
   */
  private choice?: Promise<StartChoice>;

  choose(): Promise<StartChoice> {
    return (this.choice ??= this.decide());
  }

  private async decide(): Promise<StartChoice> {
    this.nativeShell.setPlatformInfo();
    // Works without storage.
    const stored = await this.storage.getItem<string>('defaultLanguage').catch(() => null);
    // Must come before the list below: it may change the address whose language is read there
    // first.
    if (stored) this.continueSingleSignOn(stored);
    const languages = [
      LangService.getCodeFromPath(this.document.location.pathname),
      stored,
      this.translate.getCurrentLang(),
      this.environment.defaultLangCode,
    ].filter((language) => !!language) as string[];
    const settingOf = (language: string) =>
      this.settings.getSettingFromProgramSettings(this.environment.settings, language);

    const [language] = languages;
    const setting = settingOf(language);
    if (setting) return { language, setting };
    console.error('No apikey is associated with this hostname and this lang');
    // "/de/home" shows its not-found page in a known language.
    const other = languages.map(settingOf).find((candidate) => candidate !== null);
    // If "de" has no setting and a later "fr" has one, the language is that setting's locale; with
    // no setting at all, the first candidate stays beside a null setting.
    return { language: other?.locale ?? language, setting: other ?? null };
  }

  /**
   * The identity provider always returns to the same address: restore the language in which the
   * sign-in began.
   */
  private continueSingleSignOn(language: string): void {
    const { pathname, search } = this.document.location;
    if (!/^\/[a-z]{2}\/oauth\/callback$/.test(pathname)) return;
    const address = LangService.localize(pathname + search, language);
    this.document.defaultView?.history.replaceState(null, '', address);
  }
}
