export interface SurveyChoice {
  id: number;
  /** The words of the choice; for a "feeling", the end of their key in the catalogue. */
  label: string;
  /** True where the member has chosen it before. */
  selected?: unknown;
}

export interface SurveyQuestion {
  id: number;
  type: 'checkbox' | 'radio' | 'text' | 'feeling' | 'participate' | 'burn points' | (string & {});
  /** Markup */
  label: string;
  mandatory?: boolean;
  choices?: SurveyChoice[];
  /** What the button says with which the member enters the draw */
  agree_text?: string;
}

export interface SurveyHint {
  id: number;
  answered: boolean;
  /** Its picture */
  file?: string;
  /** The pages on which it is hidden */
  location?: {
    state: 'homeConnected' | 'account.list' | 'partner' | 'categories.selection' | (string & {});
    param?: { slug?: string; selectionId?: number | string } | null;
  };
}

/** The member's current survey. After a failed check only its banners are left. */
export interface Survey {
  id?: number;
  title?: string;
  /** "hint" for a hint hunt; anything else is an ordinary survey. */
  type?: string;
  banner?: string;
  banner_mobile?: string;
  /** Its picture among the slides: without one, it has no slide. */
  slider_banner?: string;
  /** Texts are markup. */
  welcome_text?: string;
  thanks_text?: string;
  thanks_link?: string;
  hint_recap_text?: string;
  hint_found_text?: string;
  hints?: Record<string, SurveyHint>;
  /** What is answered, or found, and what there is to find */
  questions_details?: { countQuestionsAnswered: number; total_hints?: number };
  /** In a hint hunt, what is asked when all is found. */
  first_question?: SurveyQuestion | null;
  /** Pages that the member opens before the survey shows */
  nb_page_before?: number;
  /** With no page to wait for: whether it shows by itself at all */
  should_show?: boolean;
  dont_ask_anymore?: boolean;
  skip_welcome_text?: boolean;
  /** The member may send the survey away for good. */
  never_again_shown?: boolean;
  optin_enabled?: boolean;
  is_answered?: boolean;
}

/** Of a question with boxes, there is one for each box. */
export interface SurveyAnswer {
  question: number;
  answer?: number | string | boolean;
}
