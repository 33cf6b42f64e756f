import { Slice, State } from './state';

export interface Mail {
  readonly to: string;
  /** The reply address; absent in mails of the programme. */
  readonly from?: string;
  readonly subject: string;
  readonly text: string;
  /** The mail's button and the page of the site that it opens. */
  readonly link?: { readonly label: string; readonly path: string };
  readonly sentAt: Date;
}

/** Oldest first. The page `/sandbox/mails` shows them. */
export const mails = new Slice((): Mail[] => []);

export function sendMail(mail: Omit<Mail, 'sentAt'>, state: State): void {
  mails.of(state).push({ ...mail, sentAt: new Date() });
}
