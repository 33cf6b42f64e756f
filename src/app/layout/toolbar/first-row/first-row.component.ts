/*
 * Renders the toolbar's first row on top of DefaultToolbarFirstRowComponent, and adds keyboard
 * handling that closes the language menu.
 */
import { UpperCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultToolbarFirstRowComponent } from '@core/header/toolbar-first-row.component';
import { IconComponent } from '@core/screens/icon.component';
import { BrokerMenuComponent } from '../broker-menu/broker-menu.component';

@Component({
  selector: 'app-toolbar-first-row',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BrokerMenuComponent, IconComponent, TranslatePipe, UpperCasePipe],
  templateUrl: './first-row.component.html',
  styleUrl: './first-row.component.scss',
})
export class ToolbarFirstRowComponent extends DefaultToolbarFirstRowComponent {
  /** Closes the list when the keyboard focus leaves it. */
  protected onFocusLeft(event: FocusEvent): void {
    // currentTarget is the element that carries the listener, while target would be the entry
    // losing the focus.
    const menu = event.currentTarget as HTMLElement;
    // relatedTarget receives the focus. Moving between two entries keeps the list open; null, as
    // when the focus leaves the page, counts as outside and closes it.
    if (!menu.contains(event.relatedTarget as Node | null)) this.onLanguageMenuLeft();
  }
}
