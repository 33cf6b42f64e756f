import { joinFrenchSigns } from '../../languages/french-signs';
import { isPlannedNow, type Planning } from '../../programme/planning';

export interface WelcomeMessageVariant {
  isEnabled?: boolean;
  /** When a forced message applies */
  planning?: Planning | null;
  /** The limit between a recent and an old sign-in, in days */
  lastLoginDays?: number;
  /** Markup; it may name the member: "{{userFirstname}}", "{{userLastname}}". */
  message?: string;
  /** Seconds until it closes by itself */
  displayTime?: number;
}

/** What the programme says to a member who comes home: one of these, or nothing. */
export interface WelcomeMessage {
  forced?: WelcomeMessageVariant;
  firstLogin?: WelcomeMessageVariant;
  lastLoginLessThan?: WelcomeMessageVariant;
  lastLoginMoreThan?: WelcomeMessageVariant;
}

/** The first that applies. `lastLogin` is the sign-in before this one, as "DD/MM/YYYY". */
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

/**
 * Puts the names into the message, as text: a name is no markup. With a name that nobody knows goes the
 * comma that sets it off.
 */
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
        names[name].replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`) || NOBODY,
    )
    .replace(NOBODY_FIRST, (_, start: string, letter: string) => start + letter.toUpperCase())
    .replace(NOBODY_AFTER_COMMA, '');
  return joinFrenchSigns(addressed);
}

/** Stands where a name is missing: no text holds this character. */
const NOBODY = '\u{10FFFF}';
/** "{{ userFirstname }}, we missed you" */
const NOBODY_FIRST = new RegExp(`((?:^|[>.!?])\\s*)${NOBODY},\\s*(\\p{L})`, 'gu');
/** "Welcome, {{ userFirstname }}!" */
const NOBODY_AFTER_COMMA = new RegExp(`(?:,?\\s*)${NOBODY}`, 'gu');

/** NaN, which no comparison holds for, when the text is no date. */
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
