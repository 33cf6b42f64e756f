/*
 * Drives a survey dialog from the store: the current question decides which form is built, and
 * answers go out through the survey service. Checkbox questions get a control per choice, other
 * questions a single control, and the participation question has its own way to submit. When the
 * store has no question any more, the effect closes the dialog, with a result that tells whether
 * to thank the member. Answering and leaving are tracked separately, and each is refused while the
 * other is running.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  untracked,
} from '@angular/core';
import { FormControl, FormGroup, type AbstractControl } from '@angular/forms';
import { MatDialogRef } from '@angular/material/dialog';
import { Store } from '@ngrx/store';
import { formSending } from '../forms/form-sending';
import { WriteSurveyText } from './survey.actions';
import type { SurveyAnswer } from './survey.model';
import { boxAnswers, multipleAnswers, singleAnswer } from './survey-question-form';
import {
  selectCountQuestionsAnswered,
  selectCurrentQuestion,
  selectCurrentSurvey,
  selectCurrentText,
} from './survey.selectors';
import { SurveyService, type SurveyQuestionResult } from './survey.service';

/**
 * Shows the current question of the store, and closes after the last one.
 */
@Component({
  selector: 'core-survey-question',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultSurveyQuestionComponent {
  private readonly dialog = inject<MatDialogRef<unknown, SurveyQuestionResult>>(
    MatDialogRef<unknown, SurveyQuestionResult>,
  );
  private readonly store = inject(Store);
  private readonly surveys = inject(SurveyService);

  protected readonly survey = this.store.selectSignal(selectCurrentSurvey);
  protected readonly question = this.store.selectSignal(selectCurrentQuestion);
  protected readonly countQuestionsAnswered = this.store.selectSignal(selectCountQuestionsAnswered);

  protected readonly writtenText = this.store.selectSignal(selectCurrentText);

  /** Only for questions with checkboxes */
  protected readonly multipleAnswersForm = computed(() => {
    const question = this.question();
    return question?.type === 'checkbox' ? multipleAnswers(question) : undefined;
  });
  protected readonly singleAnswerForm = computed(() => {
    const question = this.question();
    if (!question || question.type === 'checkbox') return undefined;
    // Not tracked: it changes while the member types.
    return singleAnswer(question, untracked(this.writtenText));
  });
  /**
   * Falls back to an empty control, so `answer` exists even without a question.
   */
  protected readonly form = computed(
    () =>
      new FormGroup({
        answer: this.multipleAnswersForm() ?? this.singleAnswerForm() ?? new FormControl(),
      }),
  );

  protected readonly sending = formSending();
  /** For "back" and "never show again" */
  protected readonly leaving = formSending();

  constructor() {
    effect(() => {
      const question = this.question();
      this.sending.forget();
      this.leaving.forget();
      // Without a survey the member has declined it or signed out: no thanks.
      if (!question) this.close(this.survey()?.id !== undefined);
    });
  }

  /** The dialog may be closed before the answer is sent. */
  protected write(text: string): void {
    // The text kept in the store becomes the starting value when `singleAnswerForm` is next built
    // for a written question.
    this.store.dispatch(WriteSurveyText(text));
  }

  protected submit(): void {
    const question = this.question();
    const boxes = this.multipleAnswersForm();
    if (!question || question.type === 'participate') return;
    // For choices 4, 5 and 6 with only 5 ticked, `boxAnswers` yields three answers: empty, 5,
    // empty. A single control left at null is sent as an empty string.
    this.send(
      this.form().controls.answer,
      boxes
        ? boxAnswers(question, boxes)
        : [{ question: question.id, answer: this.singleAnswerForm()?.value ?? '' }],
      // A hint hunt keeps its only question in the store.
      () => this.survey()?.type === 'hint' && this.close(true),
    );
  }

  /** Enters the draw, or not. Both end the survey. */
  protected submitParticipation(participation: boolean): void {
    const question = this.question();
    if (question?.type !== 'participate') return;
    if (!participation) {
      this.close(false);
      return;
    }
    const answer = this.participation();
    this.send(new FormControl(), [{ question: question.id, answer }], () => this.close(true));
  }

  /** Answer that enters the draw */
  protected participation(): SurveyAnswer['answer'] {
    return true;
  }

  protected showPreviousQuestion(): void {
    const question = this.question();
    if (!question || this.sending.busy()) return;
    // No input belongs to this step, so an empty control takes the form's place.
    this.leaving.send(new FormControl(), () => this.surveys.goBack(question.id));
  }

  protected neverShowAgain(): void {
    // Works only for a survey whose `never_again_shown` is set.
    if (!this.survey()?.never_again_shown || this.sending.busy()) return;
    this.leaving.send(new FormControl(), () => this.surveys.decline());
  }

  private send(form: AbstractControl, answers: SurveyAnswer[], done: () => void): void {
    // A checkbox question without choices yields no answers, so nothing is sent.
    if (!answers.length || this.leaving.busy()) return;
    this.sending.send(form, () => this.surveys.answer(answers), { done });
  }

  /**
   * True after the last question, an answered hint hunt or entry into the draw; false after
   * declining the draw or when the survey itself is gone.
   */
  private close(showThanksText: boolean): void {
    this.dialog.close({ showThanksText });
  }
}
