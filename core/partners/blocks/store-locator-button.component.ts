import { ChangeDetectionStrategy, Component, output } from '@angular/core';

/** Leads to the map, and tells the menu that holds it to close. */
@Component({
  selector: 'core-store-locator-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultStoreLocatorButtonComponent {
  readonly clicked = output();

  protected onCloseMenuMobile(): void {
    this.clicked.emit();
  }
}
