/*
 * Waits for the language check, then either leaves for the home in the known language or shows the
 * buttons. A click goes through a subject, is completed with the programme's other sites, and ends
 * as a ChangeLang action. This component only dispatches that action: the redirect below has by
 * then used up its single value. Both streams stop when the component is destroyed.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { StorageService } from '@core/device/storage.service';
import { ChangeLang } from '@core/languages/lang.actions';
import { selectLang } from '@core/languages/lang.selectors';
import { LangService } from '@core/languages/lang.service';
import { Logout } from '@core/session/logout.actions';
import { IconComponent } from '@core/screens/icon.component';
import { SettingsService } from '@core/programme/settings.service';
import { filter, map, of, Subject, switchMap, take, timeout } from 'rxjs';
import { TownComponent } from './town.component';

/** Asks for the language if it is unknown. Otherwise redirects to the home in that language. */
@Component({
  selector: 'app-language-selection',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, TownComponent],
  templateUrl: './language-selection.component.html',
  styleUrl: './language-selection.component.scss',
})
export class LanguageSelectionComponent {
  private readonly router = inject(Router);
  private readonly settings = inject(SettingsService);
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);
  /**
   * Turns clicks into a stream, so that a new one can cancel a lookup still in progress.
   */
  private readonly choice = new Subject<string>();

  /**
   * Starts hidden, so the choice does not flash up while the language is being checked.
   */
  protected readonly displayLanguageSelection = signal(false);

  constructor() {
    this.store
      .select(selectLang)
      .pipe(
        filter(({ langChecked }) => langChecked),
        take(1),
        takeUntilDestroyed(),
      )
      .subscribe(({ selectedLang }) => {
        // Replaces the history entry, otherwise the back button would return here and be
        // redirected again.
        if (selectedLang) {
          this.router.navigate(['/', selectedLang.code], { replaceUrl: true });
          return;
        }
        this.displayLanguageSelection.set(true);
        // The session needs a language. A storage that cannot be read may hold both.
        if (!this.storage.isOutOfReach) this.store.dispatch(Logout());
      });

    // With switchMap, a second click within the wait drops the first, so one change is dispatched
    // for the last choice. The limit applies to the first setting alone: a click on 'nl' without
    // one gives Dutch and an empty list after 3 seconds.
    this.choice
      .pipe(
        // Other languages may have their own site. On timeout, this site is used.
        switchMap((code) =>
          this.settings.getSettingOnce().pipe(
            map(({ definition }) => definition.brothers ?? []),
            timeout({ first: 3000, with: () => of([]) }),
            map((brothers) => ({ language: LangService.getLanguageFromCode(code), brothers })),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((change) => this.store.dispatch(ChangeLang(change)));
  }

  /**
   * Takes a language code such as 'fr', which is turned into a language object after the sites are
   * known.
   */
  onButtonClicked(langCode: string): void {
    this.choice.next(langCode);
  }
}
