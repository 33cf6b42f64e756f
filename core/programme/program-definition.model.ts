import type { BrotherProgramme } from './brother-programme.model';
import type { Covering } from './covering.model';

/** A feature switch of the programme. A code that the definition does not hold counts as off. */
export interface ProgramModule {
  is_enabled: unknown;
  value: Record<string, unknown> | null;
}

/** A picture of the programme, under the kind that tells where it belongs. */
export interface ProgramImage {
  path: string;
  front_title?: string | null;
  front_subtitle?: string | null;
  front_description?: string | null;
}

/** A promotion as the programme has written it. */
export interface SliderPicture {
  /** 1 shows it. */
  state: number;
  title?: string;
  subtitle?: string;
  /** What its link says; without it there is none on the member home. */
  cta?: string;
  /** A web address, or a path of this site. */
  link?: string;
  /** "offline" leads everybody on; anything else, members alone. */
  access?: string;
  pics: string;
  pics_small?: string;
}

/** One rule of the programme for the values of a form field. */
export interface ValidationRule {
  /** `/pattern/flags`, or a pattern alone. Of a list, the first counts. */
  regex: string | string[];
  /** What the rule is for. */
  field?: string;
  /** What a member reads whose value fails it: words, no key. */
  description?: string;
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
  /** The same for every programme, whatever the API sends. */
  module: { becomePartner: false; makeAWish: true; optIn: true };
}

/** The programme, as the API describes it. */
export interface ProgramDefinition {
  id: number;
  title: string;
  client?: { id: number; code: string; name: string };
  /** The programmes of the other languages. */
  brothers?: BrotherProgramme[];
  partnerSource?: string;
  /** Where members sign in, for a programme that leaves that to a site of its own. */
  logoutPage?: string;
  modules?: Record<string, ProgramModule>;
  rewardPointsConfig?: { ratio: number; offerVisibilityTime: number };
  seo?: { title?: string; generic_title?: string; description?: string };
  instagram?: unknown;
  webSettings: WebSettings;
  [field: string]: unknown;
}
