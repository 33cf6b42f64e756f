import { ChangeDetectionStrategy, Component, output } from '@angular/core';

/** Link to the store locator that closes the menu around it. */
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
