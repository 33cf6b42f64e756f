/*
 * Checks how the welcome dialog closes, and which action it sends before that. `open` puts a
 * survey into the store and renders the component; the result passed to `close` tells whether the
 * first question should follow.
 */
import { TestBed } from '@angular/core/testing';
import { MatDialogRef } from '@angular/material/dialog';
import { settle, startSession } from '@core/session/session.testing';
import {
  AnswerSurveyQuestionFailure,
  AnswerSurveyQuestionSuccess,
  GetCurrentSurveySuccess,
} from '@core/surveys/survey.actions';
import type { Survey } from '@core/surveys/survey.model';
import { SurveyWelcomeComponent } from './survey-welcome.component';

describe('SurveyWelcomeComponent', () => {
  const close = vi.fn();

  async function open(survey: Survey) {
    close.mockReset();
    TestBed.configureTestingModule({ providers: [{ provide: MatDialogRef, useValue: { close } }] });
    const session = startSession([]);
    session.store.dispatch(
      GetCurrentSurveySuccess({ survey: { id: 5, ...survey }, immediate: false }),
    );
    const fixture = TestBed.createComponent(SurveyWelcomeComponent);
    await fixture.whenStable();
    const view = fixture.nativeElement as HTMLElement;
    // Takes out the actions recorded during the setup, so that the next call lists only what the
    // test causes.
    session.heard();
    const press = async (name: string) => {
      [...view.querySelectorAll('button')]
        .find(({ textContent }) => textContent.includes(name))
        ?.click();
      await settle();
    };
    return { ...session, press, view };
  }
  const first_question = { id: 1, type: 'text', label: 'Why?' };

  it('opens the first question, or starts the hint hunt', async () => {
    const survey = await open({ first_question, optin_enabled: true });
    await survey.press('welcome_show_question');
    expect(survey.heard()).toEqual(['[Survey] Answer Optin Question']);
    expect(close).toHaveBeenCalledExactlyOnceWith({ showFirstQuestion: true });

    // A second `open` registers providers again, which TestBed refuses once it has been used, so
    // it is reset first.
    TestBed.resetTestingModule();
    const hunt = await open({ first_question, type: 'hint' });
    await hunt.press('welcome_show_question');
    expect(close).toHaveBeenCalledExactlyOnceWith({ showFirstQuestion: false });
  });

  it('saves the start of a survey without questions', async () => {
    const { actions, press, store, view } = await open({});
    await press('welcome_show_question');
    // Without a first question, the start itself is saved as an answer, with -1 in place of a
    // question id.
    expect(actions.at(-1)).toMatchObject({ payload: [{ question: -1, answer: '' }] });
    // After a failure the dialog stays open with an error note, and the button works again.
    store.dispatch(AnswerSurveyQuestionFailure(null));
    await settle();
    expect(close).not.toHaveBeenCalled();
    expect(view.querySelector('.note-error')).not.toBeNull();

    await press('welcome_show_question');
    // A hint saved meanwhile does not count.
    store.dispatch(AnswerSurveyQuestionSuccess({}, 7));
    await settle();
    expect(close).not.toHaveBeenCalled();
    // A success without a hint id belongs to the saved start, and only this one closes the dialog.
    store.dispatch(AnswerSurveyQuestionSuccess({}));
    await settle();
    expect(close).toHaveBeenCalledExactlyOnceWith({ showFirstQuestion: true });
  });

  it('offers "never show again" if the survey allows it', async () => {
    const { press, heard } = await open({ first_question });
    // The survey does not allow declining, so there is no such button and the press does nothing.
    await press('never_show_again');
    expect(heard()).toEqual([]);

    TestBed.resetTestingModule();
    const second = await open({ first_question, never_again_shown: true });
    await second.press('never_show_again');
    expect(second.heard()).toEqual(['[Survey] Never Show Again']);
    expect(close).toHaveBeenCalledExactlyOnceWith({ showFirstQuestion: false });
  });
});
