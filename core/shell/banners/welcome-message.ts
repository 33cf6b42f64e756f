import { joinFrenchSigns } from '../../languages/french-signs';
import { isPlannedNow, type Planning } from '../../programme/planning';

export interface WelcomeMessageVariant {
  isEnabled?: boolean;
  /** Dates of a forced message */
  planning?: Planning | null;
  /** Days that separate a recent sign-in from an old one */
  lastLoginDays?: number;
  /** HTML with the placeholders "{{userFirstname}}" and "{{userLastname}}" */
  message?: string;
  /** Seconds until the message closes */
  displayTime?: number;
}

/** Variants of the message: at most one is shown. */
export interface WelcomeMessage {
  forced?: WelcomeMessageVariant;
  firstLogin?: WelcomeMessageVariant;
  lastLoginLessThan?: WelcomeMessageVariant;
  lastLoginMoreThan?: WelcomeMessageVariant;
}

/** The first variant that applies. `lastLogin` is the previous sign-in, as "DD/MM/YYYY". */
export function chooseWelcomeMessage(
  { forced, firstLogin, lastLoginLessThan, lastLoginMoreThan }: WelcomeMessage,
  lastLogin: string | null,
): WelcomeMessageVariant | undefined {
  if (forced?.isEnabled && isPlannedNow(forced.planning)) return forced;
  if (firstLogin?.isEnabled && !lastLogin) return firstLogin;
  const day = startOfDay(lastLogin);
  if (lastLoginLessThan?.isEnabled && daysAgo(lastLoginLessThan) < day) return lastLoginLessThan;
  if (lastLoginMoreThan?.isEnabled && daysAgo(lastLoginMoreThan) > day) return lastLoginMoreThan;
  return undefined;
}

/** Fills in the names, escaped. Without a name, the comma around it goes too. */
export function addressedTo(
  { firstname, lastname }: { firstname?: string | null; lastname?: string | null },
  message: string,
): string {
  const names: Record<string, string> = {
    userFirstname: firstname ?? '',
    userLastname: lastname ?? '',
  };
  const addressed = message
    .replace(
      /\{\{\s?(userFirstname|userLastname)\s?\}\}/g,
      (_, name: string) =>
        names[name].replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`) ||
        MISSING_NAME,
    )
    .replace(MISSING_FIRST, (_, start: string, letter: string) => start + letter.toUpperCase())
    .replace(MISSING_AFTER_COMMA, '');
  return joinFrenchSigns(addressed);
}

/** Placeholder for a missing name; no text contains this character. */
const MISSING_NAME = '\u{10FFFF}';
/** "{{ userFirstname }}, we missed you" */
const MISSING_FIRST = new RegExp(`((?:^|[>.!?])\\s*)${MISSING_NAME},\\s*(\\p{L})`, 'gu');
/** "Welcome, {{ userFirstname }}!" */
const MISSING_AFTER_COMMA = new RegExp(`(?:,?\\s*)${MISSING_NAME}`, 'gu');

/** NaN if the text is no date: every comparison is then false. */
function startOfDay(date: string | null): number {
  const [, day, month, year] = (/^\D*(\d{1,2})\D(\d{1,2})\D(\d{4})/.exec(date ?? '') ?? []).map(
    Number,
  );
  return new Date(year, month - 1, day).getTime();
}

function daysAgo({ lastLoginDays = NaN }: WelcomeMessageVariant): number {
  const moment = new Date();
  return moment.setDate(moment.getDate() - lastLoginDays);
}
