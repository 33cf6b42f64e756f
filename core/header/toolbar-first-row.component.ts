import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { ChangeLang } from '../languages/lang.actions';
import { selectLang } from '../languages/lang.selectors';
import type { Language } from '../programme/language.model';
import { ResponsiveService } from '../device/responsive.service';
import { injectSignedIn } from '../session/sign-in-rules';
import { SettingsService } from '../programme/settings.service';

/** Language choice, and on wide screens the broker menu. */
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

  protected readonly selectedLang = computed(() => this.lang().selectedLang);
  protected readonly languages = computed(() => this.lang().langs);
  protected readonly otherLanguages = computed(() =>
    this.languages().filter(({ code }) => code !== this.selectedLang()?.code),
  );

  /** The language list of wide screens is open. */
  protected readonly isLanguageMenuBeingHovered = signal(false);

  protected onLanguageMenuEntered(): void {
    this.isLanguageMenuBeingHovered.set(true);
  }

  protected onLanguageMenuLeft(): void {
    this.isLanguageMenuBeingHovered.set(false);
  }

  /** On hover, the list is already open when the click comes: a mouse click must not close it. */
  protected onLanguageMenuToggled({ pointerType }: PointerEvent): void {
    this.isLanguageMenuBeingHovered.update((opened) => pointerType === 'mouse' || !opened);
  }

  /** Reloads the page, possibly on the site of another programme. */
  protected changeLang(language: Language): void {
    this.onLanguageMenuLeft();
    const brothers = this.program()?.brothers ?? [];
    this.store.dispatch(ChangeLang({ language, brothers }));
  }
}
