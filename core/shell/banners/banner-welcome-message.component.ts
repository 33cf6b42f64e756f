/*
 * Chooses a welcome message from the programme's settings and the last sign-in, adds the member's
 * name and closes it after its display time. Three reads must finish before the cached user is
 * followed. Each result then goes to `show`, which may run twice: first without the name, then
 * with it. The timer closes the message through `onClose`, which stores the flag that is read at
 * the next start.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { EMPTY, filter, forkJoin, map, switchMap, takeWhile } from 'rxjs';
import { SendTrack } from '../../events/tracking.actions';
import { TrackingTags } from '../../events/tracking.model';
import { AuthenticationService } from '../../session/authentication.service';
import { SettingsService } from '../../programme/settings.service';
import { StorageService } from '../../device/storage.service';
import {
  addressedTo,
  chooseWelcomeMessage,
  type WelcomeMessage,
  type WelcomeMessageVariant,
} from './welcome-message';

const HIDDEN_KEY = 'hideWelcomeMessages';

/** The programme's welcome message, shown once per sign-in. */
@Component({
  selector: 'core-banner-welcome-message',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
  host: { '(click)': 'linkClicked($event)' },
})
export class DefaultBannerWelcomeMessageComponent {
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);

  protected readonly isHidden = signal(false);
  protected readonly welcomeMessageToDisplay = signal<WelcomeMessageVariant | undefined>(undefined);

  private closing?: ReturnType<typeof setTimeout>;

  constructor() {
    const authentication = inject(AuthenticationService);
    // `forkJoin` emits once, when all three have completed; if one completes without a value, no
    // message appears.
    forkJoin([
      inject(SettingsService).getSettingOnce(),
      this.storage.getItem<boolean>(HIDDEN_KEY),
      this.storage.getItem<string>('lastLogin'),
    ])
      .pipe(
        switchMap(([{ definition }, isHidden, lastLogin]) => {
          const messages = definition.webSettings.welcome_message as WelcomeMessage | undefined;
          if (!messages || isHidden) return EMPTY;
          return authentication.getCachedUser().pipe(
            // `lastLogin` is known at once: show the message with the page, and fill in the name
            // later, so that the page moves only once.
            filter((member) => member !== null || lastLogin !== null),
            takeWhile((member) => member === null, true),
            map((member) => {
              // The stored date wins even once the member is known, so that both passes choose by
              // the same date.
              const before = lastLogin ?? member?.last_login ?? null;
              const chosen = chooseWelcomeMessage(messages, before);
              // If no variant applies, the spread adds nothing and the text is empty, so the
              // filter below drops the result.
              return { ...chosen, message: addressedTo(member ?? {}, chosen?.message ?? '') };
            }),
            filter(({ message }) => !!message),
          );
        }),
        takeUntilDestroyed(),
      )
      .subscribe((variant) => this.show(variant));
    // A timer left running would store the hidden flag after the component is gone.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.closing));
  }

  /** Hidden on this device until the member signs out. */
  protected async onClose(): Promise<void> {
    clearTimeout(this.closing);
    await this.storage.setItem(HIDDEN_KEY, true);
    this.isHidden.set(true);
  }

  /** Reports clicks on links in the message. */
  protected linkClicked({ target }: Event): void {
    // The target may be an element inside the link, such as bold text.
    const link = (target as Element).closest('a')?.href;
    if (!link) return;
    this.store.dispatch(
      SendTrack({ tagId: TrackingTags.Nav_ext, kValue: 'toolbar_hello', value: { link } }),
    );
  }

  private show(variant: WelcomeMessageVariant): void {
    this.welcomeMessageToDisplay.set(variant);
    // The second pass, with the name, restarts the countdown instead of adding another timer.
    clearTimeout(this.closing);
    const { displayTime = 0 } = variant;
    // A `displayTime` of 8 closes the message after 8000 ms; without one, or with 0, it stays
    // open.
    if (displayTime > 0) this.closing = setTimeout(() => this.onClose(), displayTime * 1000);
  }
}
