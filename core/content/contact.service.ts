import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { asAccepted, asList, asRecord, asText } from '../api/answer-readers';
import type { ApiAnswer } from '../api/api-answer';
import { ProgrammeApi } from '../api/programme-api';

/** Why somebody may write to the programme. */
export interface SuggestionProgramReason {
  id: string;
  /** The label is a key of the catalogue, or a text as it stands. */
  suggestion_reason: { label?: string | null };
}

/** What somebody filled in, with the captcha's token. */
export interface ContactMessage {
  suggestion: {
    suggestionProgramReason?: string | null;
    email: string;
    card?: string | null;
  };
  message: string;
  token: string;
}

interface ContactRequest {
  suggestion: { suggestionProgramReason?: string; email: string; card?: string };
  message: string;
  recaptcha: string;
}

const asReason = asRecord<SuggestionProgramReason>(
  {
    id: asText,
    suggestion_reason: asRecord<SuggestionProgramReason['suggestion_reason']>({ label: asText }),
  },
  'id',
  'suggestion_reason',
);

@Injectable({ providedIn: 'root' })
export class ContactService {
  private readonly api = inject(ProgrammeApi);

  getSuggestionProgramReason(): Observable<SuggestionProgramReason[]> {
    return this.api.get('/:apiKey/suggestion-program-reasons', asList(asReason));
  }

  sendEmail({ suggestion, message, token }: ContactMessage): Observable<ApiAnswer> {
    const { suggestionProgramReason, email, card } = suggestion;
    const request: ContactRequest = {
      // What has no value stays out of the request.
      suggestion: {
        suggestionProgramReason: suggestionProgramReason || undefined,
        email,
        card: card || undefined,
      },
      message,
      recaptcha: token,
    };
    return this.api.post('/:apiKey/program/contact_support', request, asAccepted);
  }
}
