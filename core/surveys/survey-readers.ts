import {
  asContent,
  asFlag,
  asId,
  asList,
  asMap,
  asNumber,
  asOptional,
  asRecord,
  asText,
  type Reader,
} from '../api/answer-readers';
import type { Survey, SurveyChoice, SurveyHint, SurveyQuestion } from './survey.model';

/** Drops the fields that are null, so that code needs one check for a missing field. */
const withoutNulls =
  <Item extends object>(read: Reader<Item>): Reader<Item> =>
  (value) => {
    const item = read(value);
    return (
      item &&
      (Object.fromEntries(Object.entries(item).filter(([, field]) => field !== null)) as Item)
    );
  };

/** A choice without an id is answered with its text. */
const asChoice: Reader<SurveyChoice> = (value) => {
  const choice = asRecord<SurveyChoice>({ id: asId, label: asText })(value);
  return choice && { ...choice, id: choice.id ?? choice.label };
};

export const asQuestion = withoutNulls(
  asRecord<SurveyQuestion>({ id: asId, mandatory: asFlag, choices: asList(asChoice) }, 'id'),
);

const asHint = withoutNulls(asRecord<SurveyHint>({ id: asId, answered: asFlag }, 'id'));

/** No field is required: an answered survey may hold its banners only. */
export const asSurvey = withoutNulls(
  asRecord<Survey>({
    id: asId,
    // By name or as a list
    hints: asMap(asHint),
    questions_details: withoutNulls(
      asRecord<NonNullable<Survey['questions_details']>>({
        countQuestionsAnswered: asNumber,
        total_hints: asNumber,
      }),
    ),
    first_question: asOptional(asQuestion),
    nb_page_before: asNumber,
    should_show: asFlag,
    dont_ask_anymore: asFlag,
    skip_welcome_text: asFlag,
    never_again_shown: asFlag,
    optin_enabled: asFlag,
    is_answered: asFlag,
  }),
);

interface SavedAnswer {
  next_question?: SurveyQuestion | null;
}

/** Every response but a refusal means that the answer is saved. Without a question, the survey ends. */
export const asSavedAnswer: Reader<SavedAnswer> = (value) =>
  asContent(asRecord<SavedAnswer>({ next_question: asOptional(asQuestion) }))(value) ?? {};
