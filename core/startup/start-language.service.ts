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
  /** Null when no programme answers for this host at all. */
  setting: ProgramSetting | null;
}

/** Decides, once a page load, in which language the site opens and which programme answers. */
@Injectable({ providedIn: 'root' })
export class StartLanguageService {
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(ENVIRONMENT);
  private readonly nativeShell = inject(NativeShellService);
  private readonly settings = inject(SettingsService);
  private readonly storage = inject(StorageService);
  private readonly translate = inject(TranslateService);

  private choice?: Promise<StartChoice>;

  choose(): Promise<StartChoice> {
    return (this.choice ??= this.decide());
  }

  private async decide(): Promise<StartChoice> {
    this.nativeShell.setPlatformInfo();
    // A browser that refuses to store anything still gets a site.
    const stored = await this.storage.getItem<string>('defaultLanguage').catch(() => null);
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
    // An address like "/de/home" still deserves its not-found page, in a language that there is.
    const other = languages.map(settingOf).find((candidate) => candidate !== null);
    return { language: other?.locale ?? language, setting: other ?? null };
  }

  /**
   * The identity provider sends everybody back to the same address. They go on in the language, and in
   * the programme, in which they left.
   */
  private continueSingleSignOn(language: string): void {
    const { pathname, search } = this.document.location;
    if (!/^\/[a-z]{2}\/oauth\/callback$/.test(pathname)) return;
    const address = LangService.localize(pathname + search, language);
    this.document.defaultView?.history.replaceState(null, '', address);
  }
}
