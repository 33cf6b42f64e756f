import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogClose } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@core/screens/icon.component';
import { SurveyBannerComponent } from './survey-banner.component';

/** Head of every survey dialog: the banner and a close button. */
@Component({
  selector: 'app-survey-head',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, MatDialogClose, SurveyBannerComponent, TranslatePipe],
  template: `
    <button
      type="button"
      class="btn btn-icon"
      mat-dialog-close
      [aria-label]="'ZELBO.close' | translate"
    >
      <core-icon name="xmark" />
    </button>
    <app-survey-banner />
  `,
  styles: `
    /* Without a box of its own: the button stays in sight while the dialog scrolls. */
    :host {
      display: contents;
    }

    app-survey-banner {
      min-height: 3.75rem;
      background: var(--color-brand-soft);
    }

    .btn {
      position: sticky;
      z-index: 1;
      top: var(--space-2);
      display: grid;
      place-content: center;
      margin: var(--space-2) var(--space-2) calc(-2.75rem - var(--space-2)) auto;
      background: var(--color-surface);
      box-shadow: var(--shadow-sm);
    }
  `,
})
export class SurveyHeadComponent {}
