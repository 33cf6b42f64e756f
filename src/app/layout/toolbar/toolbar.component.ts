import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { Store } from '@ngrx/store';
import { ChangeLang } from '@core/navigation/lang.actions';
import { selectLang } from '@core/navigation/lang.selectors';
import type { Language } from '@core/navigation/language.model';
import type { AppState } from '@core/startup/app-state';
import { SettingsService } from '@core/startup/settings.service';
import { LogoComponent } from '../../shared/logo/logo.component';

/** The bar at the top of every page: the programme's logo and the choice of a language. */
@Component({
  selector: 'app-toolbar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LogoComponent, RouterLink],
  templateUrl: './toolbar.component.html',
  styleUrl: './toolbar.component.scss',
})
export class ToolbarComponent {
  private readonly store = inject<Store<AppState>>(Store);
  private readonly setting = toSignal(inject(SettingsService).getSetting());
  private readonly lang = this.store.selectSignal(selectLang);

  protected readonly otherLanguages = computed(() => {
    const { langs, selectedLang } = this.lang();
    return selectedLang ? langs.filter(({ code }) => code !== selectedLang.code) : [];
  });

  protected changeLanguage(language: Language): void {
    const brothers = this.setting()?.definition.brothers ?? [];
    this.store.dispatch(ChangeLang({ language, brothers }));
  }
}
