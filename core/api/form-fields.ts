import { HttpParams } from '@angular/common/http';
import { WebHttpUrlEncodingCodec } from './web-http-url-encoding-codec';

export type FormFields = Record<string, string | undefined>;

const encoder = new WebHttpUrlEncodingCodec();

/** A form body in the order of `fields`, without the undefined ones. */
export function form(fields: FormFields = {}): HttpParams {
  const fromObject: Record<string, string> = {};
  for (const [name, value] of Object.entries(fields)) {
    if (value !== undefined) fromObject[name] = value;
  }
  return new HttpParams({ encoder, fromObject });
}

/** Cards print their number in groups. */
export const sentCardNumber = (number: string): string => number.replace(/\s/g, '');

/** The API compares addresses exactly. */
export const sentEmail = (email: string): string => email.trim().toLowerCase();
