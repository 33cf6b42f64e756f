import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  Directive,
  inject,
  input,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CURRENT_URL } from '../addresses/current-url';
import { matchesUrlRules, type UrlRule } from '../addresses/url-rule';
import { IconComponent } from '../screens/icon.component';
import type { IconName } from '../screens/icons';

/** Base of all back links: their inputs, and whether the page has a minimal header. */
@Directive()
export class DefaultNavigationBackComponent {
  readonly translationKey = input<string>();
  /** Without it, no icon. */
  readonly iconClass = input<IconName>();
  readonly iconPosition = input<'before' | 'after'>('before');

  /** Pages with a minimal header */
  protected readonly minimalToolbarUrls: readonly UrlRule[] = [
    '/store-locator',
    '/register/accept-cgu',
  ];
  private readonly url = inject(CURRENT_URL);
  protected readonly isMinimalToolbar = computed(() =>
    matchesUrlRules(this.url(), this.minimalToolbarUrls),
  );
}

/** Back link that goes one step back in the browser's history. */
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
