import { inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import type { RegisterFormValues } from './register-form';

/**
 * Keeps the passwords of the registration form too, while the visitor checks the card again. In memory only, and
 * not beyond these pages: on others, `DraftService` keeps the rest.
 */
@Injectable({ providedIn: 'root' })
export class RegisterDraftService {
  private draft: RegisterFormValues | null = null;

  constructor() {
    inject(Router).events.subscribe((event) => {
      if (!(event instanceof NavigationEnd)) return;
      if (!/\/register\/(check-card|information)\b/.test(event.urlAfterRedirects))
        this.draft = null;
    });
  }

  keep(draft: RegisterFormValues): void {
    this.draft = draft;
  }

  /** Returns the draft once. */
  take(): RegisterFormValues | null {
    const { draft } = this;
    this.draft = null;
    return draft;
  }
}
