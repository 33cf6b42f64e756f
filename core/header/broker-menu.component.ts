/*
 * Shows the broker's address in a drop-down whose open state is kept in `MenuService` under the
 * key "broker".
 */
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject } from '@angular/core';
import { BrokerService } from '../places/broker.service';
import { MenuService } from './menu.service';

/** Drop-down with the contact data of the member's broker. */
@Component({
  selector: 'core-broker-menu',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultBrokerMenuComponent {
  private readonly menus = inject(MenuService);

  protected readonly broker = inject(BrokerService).broker;
  protected readonly isOpened = this.menus.isOpened('broker');

  protected readonly street = computed(() => {
    // Without a broker the result is an empty text. Empty parts are dropped, so no separator is
    // left over, and `address3` comes first.
    const { address1, address2, address3 } = this.broker() ?? {};
    return [address3, address1, address2].filter(Boolean).join('\u00a0 ');
  });

  constructor() {
    // The state is not the component's own, so it would otherwise stay open after the component is
    // gone.
    inject(DestroyRef).onDestroy(() => this.menus.closeMenu('broker'));
  }

  protected toggle(): void {
    this.menus.toggleMenu('broker');
  }
}
