import { asFlag, asId, asList, asMap, asNumber, asOptional, asRecord } from '../api/answer-readers';
import type { Survey, SurveyChoice, SurveyHint, SurveyQuestion } from './survey.model';

export const asQuestion = asRecord<SurveyQuestion>(
  {
    id: asId,
    mandatory: asFlag,
    choices: asList(asRecord<SurveyChoice>({ id: asId }, 'id')),
  },
  'id',
);

const asHint = asRecord<SurveyHint>({ id: asId, answered: asFlag }, 'id');

/** No field is required: an answered survey may hold its banners only. */
export const asSurvey = asRecord<Survey>({
  id: asId,
  // By name or as a list
  hints: asMap(asHint),
  questions_details: asRecord<NonNullable<Survey['questions_details']>>({
    countQuestionsAnswered: asNumber,
    total_hints: asNumber,
  }),
  first_question: asOptional(asQuestion),
  nb_page_before: asNumber,
  should_show: asFlag,
  dont_ask_anymore: asFlag,
  skip_welcome_text: asFlag,
  never_again_shown: asFlag,
  optin_enabled: asFlag,
  is_answered: asFlag,
});
