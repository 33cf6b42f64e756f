import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectMainQuantity, selectTicketQuantity } from '../cart/shop.selectors';
import { CURRENT_URL } from '../addresses/current-url';
import { matchesUrlRules } from '../addresses/url-rule';
import { selectAuthenticatedUser } from '../session/user.selectors';
import { Logout, OAuthLogout } from '../session/logout.actions';
import { SettingsService } from '../programme/settings.service';
import { ResponsiveService } from '../device/responsive.service';
import { injectSignedIn } from '../session/sign-in-rules';

/** The header of every page. */
@Component({
  selector: 'core-toolbar-top',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultToolbarTopComponent {
  private readonly store = inject(Store);
  private readonly url = inject(CURRENT_URL);
  private readonly user = this.store.selectSignal(selectAuthenticatedUser);

  protected readonly signedIn = injectSignedIn();
  protected readonly size = inject(ResponsiveService).size;

  /** The map has no margin below the header, which needs a shadow there. */
  protected readonly shouldShowShadow = computed(() =>
    matchesUrlRules(this.url(), ['/store-locator']),
  );

  private readonly program = inject(SettingsService).definition;
  private readonly mainQuantity = this.store.selectSignal(selectMainQuantity);
  private readonly ticketQuantity = this.store.selectSignal(selectTicketQuantity);
  /** Items in the carts of open shops. */
  protected readonly totalCartsQuantity = computed(() => {
    const modules = this.program()?.modules;
    const main = modules?.['shop_quvo']?.is_enabled ? this.mainQuantity() : 0;
    const tickets = modules?.['shop_vensa']?.is_enabled ? this.ticketQuantity() : 0;
    return (main ?? 0) + (tickets ?? 0);
  });
  protected readonly wasOptInAccepted = computed(() => {
    const user = this.user();
    return !!user && user.optIn === 1;
  });

  /** For clients with a sign-out button in the header itself. */
  protected onLogoutClicked(): void {
    const hasSingleSignOn = this.program()?.modules?.['login_type']?.value?.['login_sso'];
    this.store.dispatch(hasSingleSignOn ? OAuthLogout() : Logout());
  }
}
