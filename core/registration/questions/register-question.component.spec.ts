/*
 * Runs the question page in a test session and plays the API by hand. The tests follow one member
 * from the first check to the saved answers, including a failed attempt, and check that answered
 * questions are skipped. Each request has to be answered in the order in which the page makes it.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { LoginCheckSuccess } from '../../session/login.actions';
import { settle, startSession } from '../../session/session.testing';
import { GetUserSuccess } from '../../session/user.actions';
import { DefaultRegisterQuestionComponent } from './register-question.component';

/**
 * Only 2, 3 and 4 can be answered. Question 1 is a mere text, 5 has a type that is not accepted,
 * and 6 has no answers.
 */
const questions = [
  { id: 1, question: 'Read me', answer: '0' },
  {
    id: 2,
    question: 'Which?',
    answer: [
      { id: 21, type: 'radio', answer: 'A' },
      { id: 22, type: 'radio', answer: 'B' },
    ],
  },
  {
    id: 3,
    question: 'What?',
    answer: [
      { id: 31, type: 'checkbox', answer: 'A' },
      { id: 32, type: 'checkbox', answer: 'B' },
    ],
  },
  { id: 4, question: 'Why?', answer: [{ id: 41, type: 'text', answer: 'Because' }] },
  { id: 5, question: 'How?', answer: [{ id: 51, type: 'textarea', answer: 'So' }] },
  { id: 6, question: 'Nothing', answer: [] },
];

describe('DefaultRegisterQuestionComponent', () => {
  // Signs a member in before creating the page, then answers the page's first request, which asks
  // whether the questions were answered. `data` becomes the data of the route.
  async function open(isAnswered = false, data = {}) {
    TestBed.overrideProvider(ActivatedRoute, { useValue: { snapshot: { data } } });
    const { network, store } = startSession([]);
    store.dispatch(LoginCheckSuccess({ user: { id: 7 }, token: 'T' }));
    store.dispatch(GetUserSuccess({ id: 7 }));
    const page = TestBed.createComponent(DefaultRegisterQuestionComponent).componentInstance;
    await settle();
    // Answers the one open request whose address ends with the path, and returns the fields that
    // were sent. It fails if there is no such request or more than one.
    const answer = async (path: string, body: object | null, status = 200) => {
      const call = network.expectOne(({ url }) => url.endsWith(path));
      call.flush(body, { status, statusText: 'Answered' });
      await settle();
      return new URLSearchParams(String(call.request.body));
    };
    await answer('/answered', { code: isAnswered ? 1 : 0 });
    return { answer, network, page, router: TestBed.inject(Router), store };
  }

  it.each([
    [{}, '/register/confirmation'],
    [{ isAutologin: true }, '/autologin/confirmation'],
  ])(
    'sends the answers, can repeat it after a failure, and opens the next page (%o)',
    async (data, end) => {
      const { answer, network, page, router, store } = await open(false, data);
      await answer('/questions/register', { code: 1, content: { questions } });
      const form = page.form() ?? expect.fail('no form');
      expect(Object.keys(form.controls)).toEqual(['2', '3', '4']);
      expect(form.errors).toEqual({ minanswers: true });
      // Nothing is chosen yet, so this must send nothing. A request would be counted with the one
      // expected below.
      page.save();
      form.patchValue({ 3: { 32: true } });
      expect(form.valid).toBe(true);

      // A new record of the same member keeps the answers.
      store.dispatch(GetUserSuccess({ id: 7, optIn: 1 }));
      // A new check would mean that the form is being loaded and built again.
      network.expectNone(({ url }) => url.endsWith('/answered'));

      // So does a look at another page.
      const other = TestBed.createComponent(DefaultRegisterQuestionComponent).componentInstance;
      await settle();
      await answer('/answered', { code: 0 });
      await answer('/questions/register', { code: 1, content: { questions } });
      // The second page has a form of its own, so its values can only come from the shared draft.
      expect(other.form()?.value).toEqual(form.value);

      // Two calls in a row must lead to one request, as the next line expects exactly one.
      page.save();
      page.save();
      await answer('/questions/save', { message_code: 'x' }, 400);
      // The refusal must not leave an error on the form, or the unchanged answers could not be
      // sent again.
      expect(form.valid).toBe(true);
      page.save();
      const body = await answer('/questions/save', {});
      expect(body.get('user_id')).toBe('7');
      // Questions left open are sent too, with null. Of the checkboxes, only the ticked 32 is
      // listed.
      expect(JSON.parse(body.get('questions') ?? '')).toEqual([
        { question_id: 2, answers: null },
        { question_id: 3, answers: [32] },
        { question_id: 4, answer_id: 41, answers: null },
      ]);
      expect(router.url).toBe(end);
    },
  );

  it('skips the questions if they are answered', async () => {
    // The reply has code 1, so the page leaves without asking for the questions.
    const { network, router } = await open(true);
    network.expectNone(({ url }) => url.endsWith('/questions/register'));
    expect(router.url).toBe('/home-connected');
  });
});
