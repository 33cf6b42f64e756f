import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { asAccepted, asList, asRecord, asText } from '../api/answer-readers';
import type { ApiAnswer } from '../api/api-answer';
import { ProgrammeApi } from '../api/programme-api';

export interface SuggestionProgramReason {
  id: string;
  /** The label is a key of the text catalogue, or plain text. */
  suggestion_reason?: { label?: string | null } | null;
}

/** The fields of the contact form. The API gets all of them. */
export interface ContactMessage {
  suggestion: {
    suggestionProgramReason?: string | null;
    email: string;
    card?: string | null;
  };
  message: string;
}

const asReason = asRecord<SuggestionProgramReason>(
  {
    id: asText,
    suggestion_reason: asRecord<{ label?: string | null }>({ label: asText }),
  },
  'id',
);

@Injectable({ providedIn: 'root' })
export class ContactService {
  private readonly api = inject(ProgrammeApi);

  getSuggestionProgramReason(): Observable<SuggestionProgramReason[]> {
    return this.api.get('/:apiKey/suggestion-program-reasons', asList(asReason));
  }

  sendEmail({ suggestion, ...fields }: ContactMessage, recaptcha: string): Observable<ApiAnswer> {
    // The request chain leaves out what is undefined.
    const filled = Object.fromEntries(
      Object.entries(suggestion).map(([name, value]) => [name, value || undefined]),
    );
    return this.api.post(
      '/:apiKey/program/contact_support',
      { suggestion: filled, ...fields, recaptcha },
      asAccepted,
    );
  }
}
