/*
 * Opens and closes the menus of the narrow header and keeps the page in step with them. The open
 * states live in `MenuService`, under "menuTablet" and "accountMobile"; the component only toggles
 * and reads them. While "menuTablet" is open, the page behind cannot scroll and the Back handling
 * is registered. Destroying the component closes the broker dialog, that menu and the category
 * menu.
 */
import { DOCUMENT } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  inject,
  input,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, Observable, switchMap } from 'rxjs';
import type { OpenedScreen } from '../screens/opened-screen';
import { TemplateService } from '../screens/template.service';
import { PageLocation } from '../native/page-location';
import { BrokerService } from '../places/broker.service';
import { CategoryMenuService } from './category-menu.service';
import { MenuService } from './menu.service';

/** The header of narrow screens: one button that opens everything a wide header shows. */
@Component({
  selector: 'core-burger-menu',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultBurgerMenuComponent {
  private readonly menus = inject(MenuService);
  private readonly templates = inject(TemplateService);
  protected readonly categoryMenu = inject(CategoryMenuService);

  readonly totalCartsQuantity = input(0);

  protected readonly broker = inject(BrokerService).broker;
  protected readonly isCategoriesMenuDisplay = this.menus.isOpened('menuTablet');
  /** The account menu replaces the category menu. */
  protected readonly isAccountMenuMobileOpened = this.menus.isOpened('accountMobile');

  /**
   * Kept so that the dialog can be closed with the component; undefined until it is first opened.
   */
  private brokerDialog?: OpenedScreen;

  constructor() {
    // Both methods call `inject` and so must run during construction.
    this.lockPageBehindMenu();
    this.closeOnBack();
    inject(DestroyRef).onDestroy(() => {
      this.brokerDialog?.close();
      // A resize to the wide header must not leave them open.
      this.menus.closeMenu('menuTablet');
      this.categoryMenu.close();
    });
  }

  protected onToggleBurgerMenu(): void {
    this.menus.toggleMenu('menuTablet');
  }

  protected onItemClicked(): void {
    this.menus.closeMenu('menuTablet');
  }

  protected onAccountMenuMobileToggled(): void {
    this.menus.toggleMenu('accountMobile');
  }

  protected openDialog(): void {
    // The dialog gets the broker as known at this moment, not the signal.
    this.brokerDialog = this.templates.openModal('infoCourtierModal', {
      data: this.broker(),
      panelClass: 'info_courtier_modal',
    });
  }

  private lockPageBehindMenu(): void {
    const { body, documentElement } = inject(DOCUMENT);
    // Angular runs the cleanup before the effect's next run and on destruction, so the class goes
    // away whether the menu closes or the component disappears.
    effect((onCleanup) => {
      if (!this.isCategoriesMenuDisplay()) return;
      const page = [documentElement, body];
      page.forEach(({ classList }) => classList.add('noscroll'));
      onCleanup(() => page.forEach(({ classList }) => classList.remove('noscroll')));
    });
  }

  private closeOnBack(): void {
    // The inner observable emits nothing; it only ties the registration to a subscription. What
    // `closeOnBack` returns serves as its teardown, which runs when the menu state changes or the
    // component is destroyed.
    const location = inject(PageLocation);
    const close = () => this.menus.closeMenu('menuTablet');
    // Not an effect: Back may be pressed before it runs.
    this.menus
      .getMenuState('menuTablet')
      .pipe(
        switchMap((isOpened) =>
          isOpened ? new Observable(() => location.closeOnBack(close)) : EMPTY,
        ),
        takeUntilDestroyed(),
      )
      .subscribe();
  }
}
