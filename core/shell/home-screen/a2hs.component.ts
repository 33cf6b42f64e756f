/*
 * Shows a translated text with a close button inside a snack bar. It keeps no state: the click
 * runs the `preClose` callback handed over by the opener, which decides what closing does.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_SNACK_BAR_DATA } from '@angular/material/snack-bar';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../../screens/icon.component';
import type { A2hsData } from './a2hs.service';

/** Explains how to add the site to the home screen. */
@Component({
  selector: 'core-a2hs-modal',
  imports: [IconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <p>{{ 'ZELBO.a2hs.text' | translate }}</p>
    <button
      type="button"
      class="btn btn-icon"
      [attr.aria-label]="'ZELBO.close' | translate"
      (click)="data.preClose()"
    >
      <core-icon name="xmark" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
    }

    p {
      margin: 0;
    }
  `,
})
export class DefaultA2hsComponent {
  /**
   * Angular Material provides this token to components opened in a snack bar; created without it,
   * the component fails at injection.
   */
  protected readonly data = inject<A2hsData>(MAT_SNACK_BAR_DATA);
}
