/*
 * Shows how far the member has come in finding a survey's hints. The inherited wereAllHintsFound()
 * has three outcomes: undefined hides the band, false shows the count, and true adds the button
 * that opens the participation dialog.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultSurveyHintToolbarComponent } from '@core/surveys/survey-hint-toolbar.component';

/**
 * The count text is set as HTML, so its elements lack the attribute that ties styles to this
 * component. That is why the paragraph margin needs ::ng-deep; a plain `.band p` rule would not
 * reach them.
 */
@Component({
  selector: 'app-survey-hint-toolbar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TextDirective],
  template: `
    @if (wereAllHintsFound() !== undefined) {
      <div class="band">
        <div class="hint_recap_count" role="status" [innerHTML]="hintRecapText()"></div>
        <div coreText="ZELBO.survey.hint.recap"></div>
        @if (wereAllHintsFound()) {
          <button
            type="button"
            class="btn btn-accent"
            coreText="ZELBO.survey.hint.cta.participation"
            (click)="openParticipationModal()"
          ></button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      border-bottom: 1px solid var(--color-line);
      background: var(--color-brand-soft);
    }

    .band {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1) var(--space-4);
      align-items: center;
      justify-content: center;
      width: min(100%, var(--page-width));
      margin-inline: auto;
      padding: var(--space-3) var(--page-gutter);
      text-align: center;
    }

    .hint_recap_count {
      font-weight: 650;
    }

    .band ::ng-deep p {
      margin: 0;
    }
  `,
})
export class SurveyHintToolbarComponent extends DefaultSurveyHintToolbarComponent {}
