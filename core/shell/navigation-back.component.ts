import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, Directive, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../screens/icon.component';
import type { IconName } from '../screens/icons';

/** What every link back can be told by the page that places it. */
@Directive()
export class DefaultNavigationBackComponent {
  readonly translationKey = input<string>();
  /** No icon when empty */
  readonly iconClass = input<IconName>();
  readonly iconPosition = input<'before' | 'after'>('before');
}

/** The platform's plain way back: one step in the browser's history. */
@Component({
  selector: 'core-navigation-back',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, TranslatePipe],
  template: `
    <button type="button" class="btn btn-link back-link" (click)="onLinkClicked()">
      @if (iconClass(); as icon) {
        <core-icon [name]="icon" [class]="iconPosition()" />
      }
      @if (translationKey(); as key) {
        <span>{{ key | translate }}</span>
      }
    </button>
  `,
  styles: `
    .after {
      order: 1;
    }
  `,
})
export class NavigationBackComponent extends DefaultNavigationBackComponent {
  private readonly location = inject(Location);

  protected onLinkClicked(): void {
    this.location.back();
  }
}
