import { registerLocaleData } from '@angular/common';
import localeFr from '@angular/common/locales/fr';
import localeNl from '@angular/common/locales/nl';
import { inject, Injectable } from '@angular/core';
import { GuardsCheckStart, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { filter, take } from 'rxjs';
import { InitializeTracking } from '../consent/tracking.actions';
import { GetLangs, SetLang } from '../navigation/lang.actions';
import { ModulesService } from '../navigation/modules.service';
import { LoginCheck } from '../session/login.actions';
import { LoaderService } from './loader.service';
import { LocaleService } from './locale.service';

/** Starts everything that runs for as long as the page lives. */
@Injectable({ providedIn: 'root' })
export class SetupService {
  private readonly loader = inject(LoaderService);
  private readonly locale = inject(LocaleService);
  private readonly modules = inject(ModulesService);
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);

  /** Called once, by the root layout, before the router starts its first navigation. */
  setupApplication(): void {
    this.watchForTranslationsLoad();
    this.locale.watchForEvents();
    registerLocaleData(localeFr, 'fr');
    registerLocaleData(localeNl, 'nl');
    this.dispatchInitialActions();
    this.modules.initModules();
  }

  /** The translation service answers only when no catalogue is on its way. */
  watchForTranslationsLoad(): void {
    this.translate.get('ZELBO').subscribe({
      next: () => this.loader.removeVoter('translations'),
      // The visitor has been told, and the page stays covered: it would show nothing but keys.
      error: () => undefined,
    });
  }

  dispatchInitialActions(): void {
    this.store.dispatch(InitializeTracking());
    this.store.dispatch(GetLangs());
    this.store.dispatch(SetLang());
    this.router.events
      .pipe(
        filter((event) => event instanceof GuardsCheckStart),
        take(1),
      )
      .subscribe(() => this.store.dispatch(LoginCheck()));
  }
}
