/** A number, or a word in some programmes */
export type SurveyId = number | string;

export interface SurveyChoice {
  id: SurveyId;
  /** Text of the choice; for a "feeling", the last part of its text key */
  label: string;
  /** Exactly true if the member has chosen it before */
  selected?: unknown;
}

export interface SurveyQuestion {
  id: SurveyId;
  type: 'checkbox' | 'radio' | 'text' | 'feeling' | 'participate' | 'burn points' | (string & {});
  /** Markup */
  label: string;
  mandatory?: boolean;
  choices?: SurveyChoice[];
  /** Label of the button that enters the draw */
  agree_text?: string;
}

export interface SurveyHint {
  id: SurveyId;
  answered: boolean;
  /** Address of its picture */
  file?: string;
  /** The pages that show it */
  location?: {
    state: 'homeConnected' | 'account.list' | 'partner' | 'categories.selection' | (string & {});
    param?: { slug?: string; selectionId?: number | string } | null;
  };
}

/** The member's current survey. An answered one holds its banners only. */
export interface Survey {
  id?: SurveyId;
  title?: string;
  /** "hint" for a hint hunt; anything else is an ordinary survey. */
  type?: string;
  banner?: string;
  banner_mobile?: string;
  /** Picture of its slide on the member home; without one, there is no slide. */
  slider_banner?: string;
  /** This and the other texts are markup. */
  welcome_text?: string;
  thanks_text?: string;
  thanks_link?: string;
  hint_recap_text?: string;
  hint_found_text?: string;
  hints?: Record<string, SurveyHint>;
  /** Number of answered questions or found hints, and of all hints */
  questions_details?: { countQuestionsAnswered: number; total_hints?: number };
  /** In a hint hunt, the question after the last hint */
  first_question?: SurveyQuestion | null;
  /** Number of navigations before the survey opens */
  nb_page_before?: number;
  /** Whether the survey opens by itself if `nb_page_before` is 0 */
  should_show?: boolean;
  dont_ask_anymore?: boolean;
  skip_welcome_text?: boolean;
  /** Offers "never show again". */
  never_again_shown?: boolean;
  optin_enabled?: boolean;
  is_answered?: boolean;
}

/** A question with checkboxes has one answer per box. */
export interface SurveyAnswer {
  question: SurveyId;
  answer?: SurveyId | boolean;
}
