/*
 * Greets the member with the title and text of the survey, and offers to start it or, if the
 * survey permits, to decline it for good. Both buttons call methods of the inherited class, whose
 * `sending` state also feeds the error note and marks the start button as busy. Nothing is
 * rendered until the survey is there.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { FormErrorComponent } from '@core/forms/form-error.component';
import { ENVIRONMENT } from '@core/programme/environment';
import { DefaultSurveyWelcomeComponent } from '@core/surveys/survey-welcome.component';
import { SurveyHeadComponent } from './survey-head.component';

/**
 * The start button is marked with `aria-busy` and not disabled, so it keeps the focus while a
 * request runs. `&ngsp;` keeps the space before the link, which Angular would otherwise remove.
 */
@Component({
  selector: 'app-survey-welcome',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [FormErrorComponent, MatDialogTitle, SurveyHeadComponent, TextDirective, TranslatePipe],
  template: `
    @if (survey(); as survey) {
      <app-survey-head />
      <div class="body centred">
        <h2 mat-dialog-title cdkFocusInitial tabindex="-1">{{ survey.title }}</h2>
        <div class="text" [innerHTML]="survey.welcome_text"></div>
        <core-form-error [sending]="sending" />
        <div class="actions">
          <button
            type="button"
            class="btn btn-accent"
            [attr.aria-busy]="sending.busy()"
            (click)="closeAndShowFirstQuestion()"
          >
            <span coreText="ZELBO.survey.question.cta.welcome_show_question"></span>
          </button>
          @if (survey.never_again_shown) {
            <button
              type="button"
              class="btn btn-link"
              coreText="ZELBO.survey.question.cta.never_show_again"
              (click)="closeAndNeverShowAgain()"
            ></button>
          }
        </div>
        <p class="more">
          <span coreText="ZELBO.survey.question.infos.text"></span>&ngsp;
          <a
            target="_blank"
            rel="noopener"
            coreText="ZELBO.survey.question.infos.link"
            [href]="documents + ('ZELBO.survey.question.infos.pdf' | translate) + '.pdf'"
          ></a>
        </p>
      </div>
    }
  `,
  styleUrl: './survey-dialog.scss',
})
export class SurveyWelcomeComponent extends DefaultSurveyWelcomeComponent {
  /**
   * The template appends a translated file name and `.pdf`: the name `rules` gives
   * `…/download_file/rules.pdf`. The base address must therefore come without a final slash.
   */
  protected readonly documents = `${inject(ENVIRONMENT).documentsUrl}/medias/upload/download_file/`;
}
