import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { ChangeLang } from '../languages/lang.actions';
import { selectLang } from '../languages/lang.selectors';
import type { Language } from '../programme/language.model';
import { ResponsiveService } from '../device/responsive.service';
import { injectSignedIn } from '../session/sign-in-rules';
import { SettingsService } from '../programme/settings.service';

/** The choice of a language, and for members with a wide screen the way to their broker. */
@Component({
  selector: 'core-toolbar-first-row',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultToolbarFirstRowComponent {
  private readonly store = inject(Store);
  private readonly program = inject(SettingsService).definition;
  private readonly lang = this.store.selectSignal(selectLang);

  protected readonly signedIn = injectSignedIn();
  protected readonly size = inject(ResponsiveService).size;

  /** Nobody chooses between languages before the page has one. */
  protected readonly selectedLang = computed(() => this.lang().selectedLang);
  protected readonly languages = computed(() => this.lang().langs);
  protected readonly otherLanguages = computed(() =>
    this.languages().filter(({ code }) => code !== this.selectedLang()?.code),
  );

  /** The list of the wide screen is open. */
  protected readonly isLanguageMenuBeingHovered = signal(false);

  protected onLanguageMenuEntered(): void {
    this.isLanguageMenuBeingHovered.set(true);
  }

  protected onLanguageMenuLeft(): void {
    this.isLanguageMenuBeingHovered.set(false);
  }

  /** A mouse has opened the list on its way to the button: its click does not close it again. */
  protected onLanguageMenuToggled({ pointerType }: PointerEvent): void {
    this.isLanguageMenuBeingHovered.update((opened) => pointerType === 'mouse' || !opened);
  }

  /** Loads the page anew, which may be on the site of another programme. */
  protected changeLang(language: Language): void {
    this.onLanguageMenuLeft();
    const brothers = this.program()?.brothers ?? [];
    this.store.dispatch(ChangeLang({ language, brothers }));
  }
}
