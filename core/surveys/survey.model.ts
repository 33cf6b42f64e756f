export interface SurveyQuestion {
  id: number;
  type: 'checkbox' | 'radio' | 'text' | 'feeling' | 'participate' | 'burn points';
  label: string;
  mandatory?: boolean;
  choices?: { id: number; label: string; selected?: boolean }[];
  agree_text?: string;
}

export interface SurveyHint {
  id: number;
  answered: boolean;
  [field: string]: unknown;
}

/** The member's current survey. After a failed check only its banners are left. */
export interface Survey {
  id?: number;
  title?: string;
  /** "hint" for a hint hunt; anything else is an ordinary survey. */
  type?: string;
  banner?: string;
  banner_mobile?: string;
  slider_banner?: string;
  hints?: Record<string, SurveyHint>;
  questions_details?: { countQuestionsAnswered: number; total_hints?: number };
  first_question?: SurveyQuestion | null;
  [field: string]: unknown;
}

export interface SurveyAnswer {
  question: number;
  answer: number | string | boolean;
}
