import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { OptInPromptsService } from '../opt-ins/opt-in-prompts.service';
import { ResponsiveService } from '../device/responsive.service';
import { MenuService } from './menu.service';

/**
 * What a member finds in the header. It begins and ends with the session, so that nothing of one member
 * is left for the next.
 */
@Component({
  selector: 'core-toolbar-second-row',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultToolbarSecondRowComponent {
  private readonly menus = inject(MenuService);
  private readonly prompts = inject(OptInPromptsService);

  readonly totalCartsQuantity = input(0);
  readonly wasOptInAccepted = input(false);

  protected readonly size = inject(ResponsiveService).size;
  protected readonly searchBarActive = signal(false);
  protected readonly isAccountMenuOpened = this.menus.isOpened('account');
  protected readonly isOptInNotifOpened = this.menus.isOpened('opt_in_notif');

  private readonly wasOptInNotifClosed = signal(false);
  /** The bell rings for members who have not agreed, until they have looked once. */
  protected readonly isBellShown = computed(
    () => this.isOptInNotifOpened() || !(this.wasOptInAccepted() || this.wasOptInNotifClosed()),
  );

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      if (this.isOptInNotifOpened()) this.prompts.displayOptInBanner$.next(false);
      ['account', 'accountMobile', 'opt_in_notif'].forEach((key) => this.menus.closeMenu(key));
    });
  }

  protected toggleSearchBar(active: boolean): void {
    this.searchBarActive.set(active);
  }

  protected onAccountMenuToggled(): void {
    this.menus.toggleMenu('account');
  }

  protected onOptInNotifToggled(): void {
    this.menus.toggleMenu('opt_in_notif');
    this.followOptInNotif();
  }

  /** Also after the menu was left, which has closed it already. */
  protected followOptInNotif(): void {
    const opened = this.isOptInNotifOpened();
    this.prompts.displayOptInBanner$.next(opened);
    if (!opened) this.wasOptInNotifClosed.set(true);
  }
}
