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
 * The header of signed-in members. It is destroyed at sign-out, so that no state reaches the next
 * member.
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
  /** The bell shows until the member opens it or has opted in. */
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

  /** Also called when a click outside has already closed the menu. */
  protected followOptInNotif(): void {
    const opened = this.isOptInNotifOpened();
    this.prompts.displayOptInBanner$.next(opened);
    if (!opened) this.wasOptInNotifClosed.set(true);
  }
}
