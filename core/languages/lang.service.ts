import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '../programme/environment';
import { LANG_LIST, type Language } from '../programme/language.model';

const CODE = /^\/([a-z]{2})(?=[/?#]|$)/;

@Injectable({ providedIn: 'root' })
export class LangService {
  private readonly environment = inject(ENVIRONMENT);

  getLangs(): Language[] {
    return this.environment.langs;
  }

  static getLanguageFromCode(code: string | null | undefined): Language | null {
    return LANG_LIST.find((language) => language.code === code) ?? null;
  }

  /** The first segment if it has two lowercase letters, known language or not. */
  static getCodeFromPath(address: string): string | null {
    return CODE.exec(address)?.[1] ?? null;
  }

  /** Replaces or adds the language segment. */
  static localize(address: string, code: string): string {
    return `/${code}${address.replace(CODE, '').replace(/^\/(?=[?#]|$)/, '')}`;
  }
}
