/*
 * Lets the member start, leave or refuse the current survey. Each way out closes the dialog with a
 * flag that tells `SurveyService` whether the question dialog comes next. Refusal and consent are
 * dispatched just before the close, which does not wait for their requests.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { MatDialogRef } from '@angular/material/dialog';
import { Store } from '@ngrx/store';
import { formSending } from '../forms/form-sending';
import { AnswerOptinQuestion, NeverShowSurveyAgain } from './survey.actions';
import type { Survey } from './survey.model';
import { selectCurrentSurvey } from './survey.selectors';
import { SurveyService, type SurveyWelcomeResult } from './survey.service';

/** First dialog of a survey or a hint hunt. */
@Component({
  selector: 'core-survey-welcome',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultSurveyWelcomeComponent {
  private readonly dialog = inject<MatDialogRef<unknown, SurveyWelcomeResult>>(
    MatDialogRef<unknown, SurveyWelcomeResult>,
  );
  private readonly store = inject(Store);
  private readonly surveys = inject(SurveyService);

  protected readonly survey = this.store.selectSignal(selectCurrentSurvey);
  /** Newsletter consent, in views that ask for it */
  protected readonly form = new FormGroup({
    wantAcceptOptin: new FormControl<boolean | null>(null),
  });
  protected readonly sending = formSending();

  protected close(): void {
    this.dialog.close({ showFirstQuestion: false });
  }

  protected closeAndNeverShowAgain(): void {
    // Without the offer to refuse, nothing happens at all: the dialog stays open too.
    if (!this.survey()?.never_again_shown) return;
    this.store.dispatch(NeverShowSurveyAgain());
    this.close();
  }

  protected closeAndShowFirstQuestion(): void {
    const survey = this.survey();
    if (!survey) return;
    if (survey.first_question) {
      this.begin(survey);
      return;
    }
    // A survey without questions: the start is saved as its only answer before the thanks.
    this.sending.send(this.form, () => this.surveys.answer([{ question: -1, answer: '' }]), {
      done: () => this.begin(survey),
    });
  }

  private begin({ optin_enabled, type }: Survey): void {
    if (optin_enabled) {
      // An untouched consent is null and goes out as undefined, which only reports the start,
      // while false is sent as a real answer.
      this.store.dispatch(AnswerOptinQuestion(this.form.value.wantAcceptOptin ?? undefined));
    }
    // The question of a hint hunt comes after its last hint, so "hint" gives false here; any other
    // type, even a missing one, gives true.
    this.dialog.close({ showFirstQuestion: type !== 'hint' });
  }
}
