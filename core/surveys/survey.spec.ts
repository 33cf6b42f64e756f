/*
 * Tests the way from `GetCurrentSurvey` through effects, reducer and `SurveyService` to the
 * dialogs, with fake dialogs and requests answered by hand. `offer` requests a survey and answers
 * with the given one; `open` then holds the dialogs that are showing. A test closes one of them
 * with a result, as a member would, and looks at what opens or is sent next.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Subject } from 'rxjs';
import { InitializeCookiesSuccess, SaveCookiesSuccess } from '../consent/cookies.actions';
import { TemplateService } from '../screens/template.service';
import { LoginCheckFailure, LoginCheckSuccess } from '../session/login.actions';
import { LogoutSuccess } from '../session/logout.actions';
import { settle, startSession } from '../session/session.testing';
import {
  AnswerOptinQuestion,
  AnswerSurveyQuestion,
  GetCurrentSurvey,
  NeverShowSurveyAgain,
  SetSurveyDisplayed,
} from './survey.actions';
import { SurveyEffect } from './survey.effect';
import type { Survey, SurveyQuestion } from './survey.model';
import { SurveyService } from './survey.service';

const question: SurveyQuestion = { id: 1, type: 'text', label: 'Why?' };
const survey: Survey = { id: 5, should_show: true, nb_page_before: 0, first_question: question };
/**
 * The count and the hints are independent: `hunt(1)` has begun by its count, although neither of
 * its two hints is answered.
 */
const hunt = (found: number, more: Survey = {}): Survey => ({
  ...survey,
  type: 'hint',
  questions_details: { countQuestionsAnswered: found, total_hints: 3 },
  hints: { a: { id: 7, answered: false }, b: { id: 8, answered: false } },
  ...more,
});

describe('surveys', () => {
  /** Keys of the open dialogs */
  let open: { key: string; close: (result?: unknown) => void }[];
  let session: ReturnType<typeof startSession>;

  const keys = () => open.map(({ key }) => key);
  // Matching takes the requests out of the list, so a second call finds only those sent since the
  // first.
  const requests = (path: string) =>
    session.network.match((r) => r.url.endsWith(`/survey/${path}`));
  const answer = (path: string, content: unknown) =>
    requests(path).forEach((request) => request.flush({ code: 1, content }));

  /** Requests the survey and answers. */
  async function check(found: object, immediate = false): Promise<void> {
    session.store.dispatch(GetCurrentSurvey(immediate));
    // Tries again until the request has gone out, and answers it in the same attempt. The length
    // makes sure that one check sends one request.
    await vi.waitFor(() =>
      expect(requests('get_current').map((r) => r.flush(found))).toHaveLength(1),
    );
    await settle();
  }
  const offer = (current: Survey | null, immediate = false) =>
    check({ code: 1, content: { survey: current } }, immediate);

  beforeEach(() => {
    open = [];
    const openModal = (key: string) => {
      const closed = new Subject<unknown>();
      const dialog = {
        key,
        // `closed` emits synchronously, so a dialog that follows is already in `open` when `close`
        // returns, and the tests need no wait in between.
        close: (result?: unknown) => {
          open = open.filter((other) => other !== dialog);
          closed.next(result);
          closed.complete();
        },
        afterClosed: () => closed,
      };
      open.push(dialog);
      return dialog;
    };
    TestBed.configureTestingModule({
      providers: [{ provide: TemplateService, useValue: { openModal } }],
    });
    session = startSession([SurveyEffect]);
    session.store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
  });

  // Each row is offered twice without a reset, first by itself and then on request, so the second
  // dialog has to replace the first. A request overrides `should_show` and `dont_ask_anymore`, but
  // not a hunt that has begun. The finished hunt skips the welcome because a begun hunt with a
  // welcome would stay shut anyway; this way only `isOpen` can stop it.
  it.each<[name: string, survey: Survey | null, byItself: string[], whenAskedFor: string[]]>([
    ['one that shows', survey, ['surveyWelcome'], ['surveyWelcome']],
    ['one that waits to be asked', { ...survey, should_show: false }, [], ['surveyWelcome']],
    ['one not wanted any more', { ...survey, dont_ask_anymore: true }, [], ['surveyWelcome']],
    [
      'one without welcome',
      { ...survey, skip_welcome_text: true },
      ['surveyQuestion'],
      ['surveyQuestion'],
    ],
    ['one that was answered', { ...survey, is_answered: true }, [], ['surveyAnswered']],
    ['a hunt', hunt(0), ['surveyWelcome'], ['surveyWelcome']],
    ['a hunt that has begun', hunt(1), [], []],
    ['a hunt that is over', hunt(3, { skip_welcome_text: true }), [], []],
    ['none', null, [], []],
  ])('open %s by themselves, or on request', async (_, current, byItself, whenAskedFor) => {
    await offer(current);
    expect(keys()).toEqual(byItself);
    await offer(current, true);
    expect(keys()).toEqual(whenAskedFor);
  });

  it('report once that they were shown', async () => {
    await offer(survey);
    expect(requests('displayed').map(({ request }) => request.body)).toEqual([
      expect.stringMatching(/^surveyId=5&apikey=/),
    ]);
  });

  it('wait for the cookie dialog', async () => {
    // The survey is due at once, but `setupSurvey` waits for the cookie decision. Saving the
    // cookies then opens the dialog without a new check.
    const undecided = { cookiesAuthorizations: [], wereCookiesAuthorizationsSet: false };
    session.store.dispatch(InitializeCookiesSuccess(undecided));
    await offer(survey);
    expect(keys()).toEqual([]);
    session.store.dispatch(SaveCookiesSuccess([]));
    expect(keys()).toEqual(['surveyWelcome']);
  });

  describe('that open after some navigations', () => {
    // With 2, the survey waits for the second navigation after the answer, although `should_show`
    // is true.
    const late = { ...survey, nb_page_before: 2 };
    const visit = async (...pages: string[]) => {
      for (const page of pages) await TestBed.inject(Router).navigateByUrl(page);
      await settle();
    };

    it('count from the answer, and again after a newer check', async () => {
      // Neither "/before" nor "/a" counts in the end, because the second check cancels the first
      // wait. From there "/b" is the first navigation and "/c" the second, which opens the dialog.
      // If the first wait went on, it would open the dialog at "/b".
      await visit('/before');
      await offer(late);
      await visit('/a');
      await offer(late);
      await visit('/b');
      expect(keys()).toEqual([]);
      await visit('/c');
      expect(keys()).toEqual(['surveyWelcome']);
      await visit('/d', '/e');
      expect(keys()).toEqual(['surveyWelcome']);
    });

    // The rows end the survey in different ways for `isOpen`: sign-out and refusal remove it from
    // the state, while the last answer leaves it there without a current question. Three pages
    // follow, one more than the survey waits for.
    it.each<[string, () => void]>([
      ['the member signs out', () => session.store.dispatch(LogoutSuccess())],
      [
        'the survey is declined',
        () => {
          session.store.dispatch(NeverShowSurveyAgain());
          answer('never_again', null);
        },
      ],
      [
        'the last question is answered',
        () => {
          session.store.dispatch(AnswerSurveyQuestion([{ question: 1, answer: 'So' }]));
          answer('answers', { next_question: null });
        },
      ],
    ])('do not open once %s', async (_, end) => {
      await offer(late);
      end();
      await visit('/a', '/b', '/c');
      expect(keys()).toEqual([]);
    });
  });

  it('open their dialogs in order, and request the next survey after the thanks', async () => {
    await offer(survey);
    open[0].close({ showFirstQuestion: true });
    expect(keys()).toEqual(['surveyQuestion']);
    open[0].close({ showThanksText: true });
    expect(keys()).toEqual(['surveyThanks']);
    // Clears the actions heard so far, so that the next expectation sees only what the closing of
    // the thanks causes.
    session.heard();
    open[0].close();
    expect(session.heard()).toEqual(['[Survey] Get Current']);
    expect(keys()).toEqual([]);
  });

  it('end with a dismissed dialog, and with the session', async () => {
    await offer(survey);
    // A dialog closed without a result counts as dismissed, so no question follows.
    open[0].close();
    expect(keys()).toEqual([]);

    await offer(survey, true);
    open[0].close({ showFirstQuestion: true });
    session.store.dispatch(LogoutSuccess());
    expect(keys()).toEqual([]);
    // The sign-out closes the question dialog without a result, so neither the thanks nor a
    // request for the next survey comes after it.
    expect(session.heard().at(-1)).toBe('[User] Logout Success');
  });

  it('open one dialog at a time', async () => {
    await offer(survey, true);
    // Survey 6 arrives while the welcome of survey 5 is still open; `open` in the service closes
    // that one before it shows the new one.
    await offer({ ...survey, id: 6 }, true);
    expect(keys()).toEqual(['surveyWelcome']);
  });

  it('save found hints one after the other', async () => {
    await offer(hunt(0));
    // Hint 7 is reported twice. All three answers are sent, but the count goes from 0 to 1 with 7,
    // to 2 with 8, and stays at 2 with the second 7.
    for (const id of [7, 8, 7]) {
      session.store.dispatch(AnswerSurveyQuestion([{ question: id, answer: true }], id));
    }
    for (const id of [7, 8, 7]) {
      // Only one request may be pending per round; answering it lets the next one out of the
      // queue.
      const [request, ...others] = requests('answers');
      expect(others).toEqual([]);
      expect(decodeURIComponent(String(request.request.body))).toContain(
        `surveyId=5&answers[0][question]=${id}&answers[0][answer]=true&`,
      );
      request.flush({ code: 1, content: {} });
    }
    const { currentSurvey } = TestBed.inject(SurveyService)['state']();
    expect(currentSurvey?.questions_details?.countQuestionsAnswered).toBe(2);
  });

  it('with words for ids, and a choice without one, are answered', async () => {
    // The expected ids below show the rules of the readers: a choice without an id takes its
    // label, "2" becomes a number, and a word stays as it is.
    const choices = [{ id: null, label: 'Oui' }, { id: '2', label: 'Non' }, { id: 'peut-être' }];
    const first = { id: 'q-1', type: 'radio', choices, agree_text: null };
    // The default in `setupSurvey` replaces undefined but not null, so the welcome opens by itself
    // only if the null of `nb_page_before` is dropped on reading.
    await check({
      code: 1,
      content: { survey: { ...survey, id: 'été', nb_page_before: null, first_question: first } },
    });
    expect(keys()).toEqual(['surveyWelcome']);
    const { currentQuestion } = TestBed.inject(SurveyService)['state']();
    expect(currentQuestion?.choices?.map(({ id }) => id)).toEqual(['Oui', 2, 'peut-être']);
    const ends: string[] = [];
    // `answer` dispatches when called and listens once subscribed. The request stays pending until
    // the flush below, so the result is not missed.
    TestBed.inject(SurveyService)
      .answer([{ question: 'q-1', answer: 'Oui' }])
      .subscribe({ next: () => ends.push('saved'), error: () => ends.push('failed') });
    const [request] = requests('answers');
    expect(decodeURIComponent(String(request.request.body))).toContain(
      'surveyId=été&answers[0][question]=q-1&answers[0][answer]=Oui&',
    );
    // The answer may have no content.
    request.flush({ code: 1, content: 'ok' });
    expect(ends).toEqual(['saved']);
    // An answer that names no next question leaves none in the state, which finishes the survey.
    expect(TestBed.inject(SurveyService)['state']().currentQuestion).toBeUndefined();
  });

  it('drop pending steps at sign-out', async () => {
    await offer(hunt(0));
    for (const id of [7, 8]) {
      session.store.dispatch(AnswerSurveyQuestion([{ question: id, answer: true }], id));
    }
    session.store.dispatch(LogoutSuccess());
    // The new sign-in gives the queue a chance to run again, which would show the answer for hint
    // 8 if it had survived.
    session.store.dispatch(LoginCheckSuccess({ user: { id: 8 }, token: 'U' }));
    // The pending request is ignored, the queued one is never sent.
    expect(requests('answers').map(({ cancelled }) => cancelled)).toEqual([true]);
  });

  it('send no consent without an answer', async () => {
    await offer(survey);
    session.store.dispatch(AnswerOptinQuestion());
    session.store.dispatch(AnswerOptinQuestion(false));
    // Flushes each request and returns its body. It is called twice below because the second
    // consent is sent only after the first has been answered.
    const bodies = () => requests('want_accept_optin').map((r) => (r.flush({}), r.request.body));
    expect([...bodies(), ...bodies()]).toEqual([
      expect.stringMatching(/^surveyId=5&apikey=/),
      expect.stringMatching(/^surveyId=5&wantAcceptOptin=false&apikey=/),
    ]);
  });

  it('end with a refusal, also with a success status', async () => {
    await offer({ ...survey, skip_welcome_text: true });
    await check({ code: 2, message_code: 'survey.error.unknown' });
    session.store.dispatch(SetSurveyDisplayed());
    // This one request comes from the first offer. After the refusal the state holds a survey
    // without an id, for which `step` sends nothing.
    expect(requests('displayed')).toHaveLength(1);
  });

  it('do not open in partner previews', async () => {
    session.store.dispatch(LoginCheckFailure(true));
    // Both offers are made on request, where an unanswered survey would otherwise open its welcome
    // and an answered one its own dialog.
    await offer(survey, true);
    await offer({ ...survey, is_answered: true }, true);
    expect(keys()).toEqual([]);
  });
});
