import { Slice, State } from './state';

export interface Mail {
  readonly to: string;
  /** Whom an answer reaches; the programme's own mails leave it out. */
  readonly from?: string;
  readonly subject: string;
  readonly text: string;
  /** What the mail's button opens: an address of the site. */
  readonly link?: { readonly label: string; readonly path: string };
  readonly sentAt: Date;
}

/** Oldest first. The page `/sandbox/mails` shows them. */
export const mails = new Slice((): Mail[] => []);

export function sendMail(mail: Omit<Mail, 'sentAt'>, state: State): void {
  mails.of(state).push({ ...mail, sentAt: new Date() });
}
