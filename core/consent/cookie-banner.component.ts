import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { AllowAllCookies } from './cookies.actions';
import { selectCookies } from './cookies.selectors';

/** Asks visitors to accept the required cookies. Members get a dialog. */
@Component({
  selector: 'core-cookie-banner',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCookieBannerComponent {
  private readonly store = inject(Store);

  readonly text = input<string>();
  readonly linkText = input<string>();
  readonly acceptText = input<string>();
  readonly isAcceptButtonDisplayed = input(true);

  // Inputs for other clients' views
  readonly isDenyButtonDisplayed = input(true);
  readonly isDismissButtonDisplayed = input(true);
  readonly declineText = input<string>();
  readonly denyText = input<string>();
  readonly moreText = input<string>();
  readonly dismissText = input<string>();

  private readonly cookies = this.store.selectSignal(selectCookies);

  /** Closed if initialization fails: there is nothing to accept then. */
  protected readonly opened = computed(
    () =>
      this.cookies().cookiesInitialized && this.cookies().whereCookiesAuthorizationsSet === false,
  );

  onAcceptButtonClicked(): void {
    this.store.dispatch(AllowAllCookies({ requiredOnly: true }));
  }
}
