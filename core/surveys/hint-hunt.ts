import type { PageKey } from '../screens/template-key';
import type { Survey, SurveyHint } from './survey.model';

/** The current page; with its partner or list once loaded */
export interface OpenPage {
  readonly key: string;
  readonly slug?: string;
  readonly listId?: number;
}

const ACCOUNT_PAGES: readonly string[] = [
  'accountAttestation',
  'accountFavoriteList',
  'accountHome',
  'accountInformationUpdateConfirmation',
  'accountOptInList',
  'accountOrderDetail',
  'accountOrderList',
  'accountPasswordUnlock',
  'accountPasswordUpdateConfirmation',
  'accountPersonalInformation',
  'accountWishList',
] satisfies PageKey[];

/** Whether a page shows a hint. Hints of a partner list also show in the whole catalogue. */
export function isShownOn({ key, slug, listId }: OpenPage, { location }: SurveyHint): boolean {
  const { state, param } = location ?? {};
  switch (state) {
    case 'homeConnected':
      return key === 'homeConnected';
    case 'account.list':
      return ACCOUNT_PAGES.includes(key);
    case 'partner':
      return key === 'partnerDetail' && slug !== undefined && slug === param?.slug;
    case 'categories.selection':
      if (key === 'partnerCatalog') return true;
      return key === 'partnerList' && listId !== undefined && listId === Number(param?.selectionId);
    default:
      return false;
  }
}

/** Whether the survey is a hint hunt with all hints found. */
export function areAllHintsFound({ type, questions_details: details }: Survey): boolean {
  const { countQuestionsAnswered = 0, total_hints = Infinity } = details ?? {};
  return type === 'hint' && countQuestionsAnswered >= total_hints;
}

/** Inserts the numbers into the programme's text. */
export function fillRecap({ hint_recap_text = '', questions_details: details }: Survey): string {
  const { countQuestionsAnswered: found = 0, total_hints: total = 0 } = details ?? {};
  return hint_recap_text
    .replace(/\{\{ ?survey\.questions_details\.countQuestionsAnswered ?\}\}/, () =>
      String(Math.min(found, total)),
    )
    .replace(/\{\{ ?survey\.questions_details\.total_hints ?\}\}/, () => String(total));
}
