/*
 * Drives the question dialog from the store to the HTTP request and back. `ask` signs a member in,
 * puts a survey into the store and renders the component; the tests then press buttons, read the
 * body of the request and answer it by hand. A reply leads to the next question, to an error note,
 * or to the dialog closing with a result that says whether thanks should follow.
 */
import { TestBed } from '@angular/core/testing';
import { MatDialogRef } from '@angular/material/dialog';
import { LoginCheckSuccess } from '@core/session/login.actions';
import { LogoutSuccess } from '@core/session/logout.actions';
import { settle, startSession } from '@core/session/session.testing';
import { GetCurrentSurvey, GetCurrentSurveySuccess } from '@core/surveys/survey.actions';
import { SurveyEffect } from '@core/surveys/survey.effect';
import type { Survey, SurveyQuestion } from '@core/surveys/survey.model';
import { SurveyQuestionComponent } from './survey-question.component';

/**
 * Ids count up from 10 by position, so the second choice has the id 11. The marks are passed on as
 * they are, to try values such as 1 or 'true' that only resemble true.
 */
const choices = (...selected: unknown[]) =>
  selected.map((mark, index) => ({ id: 10 + index, label: `Choice ${index}`, selected: mark }));

describe('SurveyQuestionComponent', () => {
  // Shared by the tests of this block, so `ask` resets it before each use.
  const close = vi.fn();

  async function ask(first_question: SurveyQuestion, more: Survey = {}) {
    close.mockReset();
    // Providers have to be registered before anything is injected from TestBed.
    TestBed.configureTestingModule({ providers: [{ provide: MatDialogRef, useValue: { close } }] });
    const { network, store } = startSession([SurveyEffect]);
    store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
    // `match` also takes the requests it finds off the waiting list. Each call therefore returns
    // only requests that no earlier call has seen, which is why the tests can use `sent()[0]` for
    // the latest one.
    const requests = (path: string) => network.match(({ url }) => url.endsWith(`/survey/${path}`));
    // The first check loads the effects that save answers.
    store.dispatch(GetCurrentSurvey());
    // This request is never answered. The survey is dispatched by hand below, so each test decides
    // its content.
    await vi.waitFor(() => expect(requests('get_current')).toHaveLength(1));
    // `more` comes last, so a test can override the id or the permission to decline.
    const survey = { id: 5, never_again_shown: true, first_question, ...more };
    store.dispatch(GetCurrentSurveySuccess({ survey, immediate: false }));

    const fixture = TestBed.createComponent(SurveyQuestionComponent);
    await fixture.whenStable();
    const view = fixture.nativeElement as HTMLElement;
    // Finds a button by a part of its text, and gives undefined if there is none.
    const button = (name: string) =>
      [...view.querySelectorAll('button')].find(({ textContent }) => textContent.includes(name));
    const press = async (name: string) => {
      button(name)?.click();
      await settle();
    };
    // Waits for the effects first and for rendering second, since the view can change only after
    // the store has.
    const settled = async () => {
      await settle();
      await fixture.whenStable();
    };
    /** Sent answers, without the common fields */
    const sent = () =>
      requests('answers').map((request) => ({
        body: decodeURIComponent(String(request.request.body))
          .replace('surveyId=5&', '')
          .replace(/&?apikey=.*$/, ''),
        // A null `next_question` means that the survey is over.
        succeed: async (next_question: SurveyQuestion | null) => {
          request.flush({ code: 1, content: { next_question } });
          await settled();
        },
        fail: async (message: string) => {
          request.flush({ code: 2, message }, { status: 400, statusText: 'Bad' });
          await settled();
        },
      }));
    return { button, press, requests, sent, settled, store, view };
  }

  // The body is null where nothing may be sent. Only a mark that is exactly true counts: of the
  // boxes false, true and 1, just the second sends its id 11, while the others send an empty
  // answer. For the radio, two choices are marked true and the later one wins, again 11; the text
  // 'true' does not count.
  it.each<[name: string, question: Partial<SurveyQuestion>, body: string | null]>([
    [
      'a box for each choice, ticked or not',
      { type: 'checkbox', choices: choices(false, true, 1) },
      'answers[0][question]=1&answers[0][answer]=&answers[1][question]=1&answers[1][answer]=11' +
        '&answers[2][question]=1&answers[2][answer]=',
    ],
    ['no box where one is due', { type: 'checkbox', mandatory: true, choices: choices(0) }, null],
    ['no boxes at all', { type: 'checkbox' }, null],
    [
      'the later of two choices',
      { type: 'radio', mandatory: true, choices: choices(true, true, 'true') },
      'answers[0][question]=1&answers[0][answer]=11',
    ],
    [
      'the choice that is offered',
      { type: 'burn points', mandatory: true, choices: choices(true) },
      'answers[0][question]=1&answers[0][answer]=10',
    ],
    ['no text', { type: 'text' }, 'answers[0][question]=1&answers[0][answer]='],
    ['no text where one is due', { type: 'text', mandatory: true }, null],
  ])('sends %s', async (_, question, body) => {
    // The question of each row comes last and so replaces the default type.
    const { press, sent } = await ask({ id: 1, type: 'text', label: 'Why?', ...question });
    await press('submit_answer');
    expect(sent().map((request) => request.body)).toEqual(body === null ? [] : [body]);
  });

  it('leads to the first box if one must be ticked', async () => {
    const mandatory = { mandatory: true, choices: choices(0, 0) };
    const { press, settled, view } = await ask({
      id: 1,
      type: 'checkbox',
      label: 'A',
      ...mandatory,
    });
    // An element can take focus only while it is part of the document.
    document.body.append(view);
    await press('submit_answer');
    await settled();
    expect(document.activeElement).toBe(view.querySelector('input'));
  });

  it('shows why an answer was refused, can send it again, and follows the store', async () => {
    const { button, press, sent, view } = await ask({
      id: 1,
      type: 'radio',
      label: 'First',
      choices: choices(true),
    });
    expect(button('previous_question')).toBeUndefined();
    await press('submit_answer');
    // The second press falls while the first request is still open and must not send another.
    await press('submit_answer');
    const [refused, ...others] = sent();
    expect(others).toEqual([]);
    // A refusal shows the server's message and frees the button for another try.
    await refused.fail('Too late for today');
    expect(view.textContent).toContain('Too late for today');

    await press('submit_answer');
    // The label is rendered as HTML, but its script element must not reach the page.
    await sent()[0].succeed({ id: 2, type: 'text', label: '<p>Second<script>x</script></p>' });
    expect(view.querySelector('h2')?.innerHTML).toBe('<p>Second</p>');
    expect(view.textContent).not.toContain('Too late for today');
    expect(button('previous_question')).toBeDefined();
    expect(close).not.toHaveBeenCalled();

    // The second question is not mandatory, so an empty text is accepted and ends the survey.
    await press('submit_answer');
    await sent()[0].succeed(null);
    expect(close).toHaveBeenCalledExactlyOnceWith({ showThanksText: true });
  });

  it('opens the thanks once the entry to the draw is saved', async () => {
    const { press, sent } = await ask({
      id: 1,
      type: 'participate',
      label: 'Join?',
      mandatory: true,
      agree_text: 'I join',
    });
    await press('I join');
    const [entry] = sent();
    // Nothing was typed, so the entry names its question and has no answer field.
    expect(entry.body).toBe('answers[0][question]=1');
    // A refused entry must leave the dialog open, so that the member can press again.
    await entry.fail('No');
    expect(close).not.toHaveBeenCalled();
    await press('I join');
    await sent()[0].succeed(null);
    expect(close).toHaveBeenLastCalledWith({ showThanksText: true });
  });

  it('opens no thanks after a refusal or a sign-out', async () => {
    const { press, requests, settled, store, view } = await ask({
      id: 1,
      type: 'text',
      label: 'A',
    });
    await press('never_show_again');
    // If declining fails, the dialog stays open and shows an error note.
    requests('never_again')[0].flush(null, { status: 500, statusText: 'Broken' });
    await settled();
    expect(close).not.toHaveBeenCalled();
    expect(view.querySelector('.note-error')).not.toBeNull();
    await press('never_show_again');
    requests('never_again')[0].flush({ code: 1 });
    await settled();
    expect(close).toHaveBeenLastCalledWith({ showThanksText: false });

    // Clears the earlier call, so that the check below sees only what the sign-out causes. The
    // dialog may close then, but not with thanks.
    close.mockReset();
    store.dispatch(LogoutSuccess());
    await settled();
    expect(close).not.toHaveBeenCalledWith({ showThanksText: true });
  });
});
