import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '../programme/environment';
import { LANG_LIST, type Language } from '../programme/language.model';

const CODE = /^\/([a-z]{2})(?=[/?#]|$)/;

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
  static getCodeFromPath(address: string): string | null {
    return CODE.exec(address)?.[1] ?? null;
  }

  /** The same address under a language: its segment is replaced, or put in front where there is none. */
  static localize(address: string, code: string): string {
    return `/${code}${address.replace(CODE, '').replace(/^\/(?=[?#]|$)/, '')}`;
  }
}
