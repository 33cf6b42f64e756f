import type { BrotherProgramme } from './brother-programme.model';
import type { Covering } from './covering.model';

/** A feature switch. A missing module is disabled. */
export interface ProgramModule {
  is_enabled: unknown;
  value: Record<string, unknown> | null;
}

/** A picture, listed under its purpose. */
export interface ProgramImage {
  path: string;
  front_title?: string | null;
  front_subtitle?: string | null;
  front_description?: string | null;
}

/** A slide of the programme. */
export interface SliderPicture {
  /** 1 for visible */
  state: number;
  title?: string;
  subtitle?: string;
  /** Text of the button; without it, the member home shows none. */
  cta?: string;
  /** A web address or a path of this site */
  link?: string;
  /** "offline": the link also works for visitors; any other value: for members only */
  access?: string;
  pics: string;
  pics_small?: string;
}

/** Validation rule of a form field. */
export interface ValidationRule {
  /** `/pattern/flags` or a plain pattern. Of a list, the first counts. */
  regex: string | string[] | null;
  field?: string;
  /** Error message, not a translation key */
  description?: string | null;
}

export interface WebSettings {
  validationRules?: Record<string, ValidationRule>;
  header?: { pics?: unknown };
  slider?: { pics?: SliderPicture[] };
  covering?: Covering;
  footer?: unknown;
  social?: unknown;
  images?: Record<string, ProgramImage[]>;
  cms?: { app?: unknown };
  welcome_message?: unknown;
  /** Constants; the value of the API is ignored. */
  module: { becomePartner: false; makeAWish: true; optIn: true };
}

/** The programme definition of the API. */
export interface ProgramDefinition {
  id: number;
  title: string;
  client?: { id: number; code: string; name: string };
  /** Programmes of the other languages */
  brothers?: BrotherProgramme[];
  partnerSource?: string;
  /** Address of an external sign-in page, for programmes that have one */
  logoutPage?: string;
  modules?: Record<string, ProgramModule>;
  rewardPointsConfig?: { ratio: number; offerVisibilityTime: number };
  seo?: { title?: string; generic_title?: string; description?: string };
  instagram?: unknown;
  webSettings: WebSettings;
  [field: string]: unknown;
}
