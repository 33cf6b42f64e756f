import type { ProgramImage, ProgramModule } from './program-definition.model';

export enum AccessLevel {
  BASIC = 'basic',
  VENSA_WEB_VIEW = 'vensa-web-view',
  PREMIUM = 'premium',
}

/** An office of the programme's client, such as a broker's. */
export interface PointOfContact {
  id: number;
  profil: { id: number; name: string };
  contribution: PointOfContactContribution | null;
  [field: string]: unknown;
}

/** Amount that a point of contact adds to its members' purchases. */
export interface PointOfContactContribution {
  id: number;
  grant_rule: string;
  grant_policy: string;
  global_budget_amount: number;
  point_of_contact: number;
  delivery_fees_reduction_rate: number;
  amount_per_user: number;
  products: unknown[];
}

/** Setting of a site for a single point of contact. */
export interface PointOfContactSetting {
  hostname: Record<'production' | 'testing' | 'dev', string>;
  site: string;
  name: string;
  profile_name: string;
  main_title: { prefix: string; subject: string; complement: string };
  teasing: string;
  use_logo: boolean;
  logo: string;
  misc: Record<string, unknown>;
  definition?: {
    webSettings: { images: Record<string, ProgramImage[]> };
    point_of_contact: PointOfContact;
    access_level: AccessLevel;
    modules: Record<string, ProgramModule>;
  };
}
