import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from './icon.component';
import type { IconName } from './icons';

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
      <span>{{ translationKey() | translate }}</span>
    </button>
  `,
  styles: `
    .after {
      order: 1;
    }
  `,
})
export class NavigationBackComponent {
  private readonly location = inject(Location);

  readonly translationKey = input.required<string>();
  readonly iconClass = input<IconName>();
  readonly iconPosition = input<'before' | 'after'>('before');

  protected onLinkClicked(): void {
    this.location.back();
  }
}
