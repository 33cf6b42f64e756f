/*
 * Leads a member through a survey, one question at a time. Progress is kept in the state for each
 * member; `step` fetches it, lets the route change it and wraps the result. The routes for answers
 * and navigation both reply with the question that follows from the changed progress.
 */
import { envelope, MemberCall, memberApi } from '../api';
import { field } from '../form';
import { Reply, Route } from '../route';
import { State } from '../state';
import {
  answerSurvey,
  describeSurvey,
  goBack,
  nextQuestion,
  surveyOf,
  surveys,
} from '../world/surveys';

/** A request about the survey that its body names. */
const step = (
  path: string,
  take: (progress: ReturnType<typeof surveyOf>, call: MemberCall) => unknown,
): Route =>
  memberApi('POST', `/:language/survey/${path}`, (call: MemberCall, state: State): Reply => {
    const progress = surveyOf(call.member.record.id, field(call.body, 'surveyId'), state);
    // A step that returns nothing, such as `never_again`, sends null as its content.
    return envelope(take(progress, call) ?? null);
  });

export const routes: Route[] = [
  memberApi('POST', '/:language/survey/get_current', ({ member, programme }, state) => {
    const progress = surveys.of(state).get(member.record.id);
    // Once `never_again` has set `isDeclined`, the survey is no longer offered, though its
    // progress remains.
    const isOffered = progress && !progress.isDeclined;
    return envelope({ survey: isOffered ? describeSurvey(progress, programme.language) : null });
  }),
  step('answers', (progress, { body, programme }) => {
    const entries = (body as { answers?: unknown[] }).answers ?? [];
    const answers = entries.map((entry) => field(entry, 'answer') ?? '');
    // One question can have several answers, so its id is read from the first entry only. The
    // answers must be recorded before `nextQuestion` looks at the progress.
    answerSurvey(progress, field(entries[0], 'question'), answers);
    return { next_question: nextQuestion(progress, programme.language) };
  }),
  step('navigation', (progress, { body, programme }) => {
    goBack(progress, field(body, 'questionId'));
    return { question: nextQuestion(progress, programme.language) };
  }),
  step('never_again', (progress) => void (progress.isDeclined = true)),
  step('displayed', () => null),
  step('want_accept_optin', () => null),
];
