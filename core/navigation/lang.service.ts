import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '../startup/environment';
import { LANG_LIST, type Language } from './language.model';

@Injectable({ providedIn: 'root' })
export class LangService {
  private readonly environment = inject(ENVIRONMENT);

  /** The languages that this deployment offers. */
  getLangs(): Language[] {
    return this.environment.langs;
  }

  static getLanguageFromCode(code: string | null | undefined): Language | null {
    return LANG_LIST.find((language) => language.code === code) ?? null;
  }

  /** The first segment, when it is two lowercase letters: "/de/x" gives "de", whoever speaks it. */
  static getCodeFromPath(path: string): string | null {
    return /^\/([a-z]{2})(\/.*)?$/.exec(path)?.[1] ?? null;
  }

  /** The same address under a language: its segment is replaced, or put in front where there is none. */
  static localize(address: string, code: string): string {
    const rest = address.replace(/^\/[a-z]{2}(?=[/?#]|$)/, '').replace(/^\/(?=[?#]|$)/, '');
    return `/${code}${rest}`;
  }
}
