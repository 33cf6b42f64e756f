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
    <app-survey-banner />
    <button
      type="button"
      class="btn btn-icon"
      mat-dialog-close
      [aria-label]="'ZELBO.survey.close' | translate"
    >
      <core-icon name="xmark" />
    </button>
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      min-height: 3.75rem;
      background: var(--color-brand-soft);
    }

    .btn {
      position: absolute;
      top: var(--space-2);
      right: var(--space-2);
      background: var(--color-surface);
      box-shadow: var(--shadow-sm);
    }
  `,
})
export class SurveyHeadComponent {}
