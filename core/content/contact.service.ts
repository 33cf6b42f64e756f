import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { refuseEmpty, type ApiAnswer } from '../api/api-answer';

/** Why somebody may write to the programme. */
export interface SuggestionProgramReason {
  id: number;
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

@Injectable({ providedIn: 'root' })
export class ContactService {
  private readonly http = inject(HttpClient);

  getSuggestionProgramReason(): Observable<SuggestionProgramReason[]> {
    return this.http
      .get<SuggestionProgramReason[] | null>('/:apiKey/suggestion-program-reasons')
      .pipe(refuseEmpty());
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
    return this.http.post<ApiAnswer>('/:apiKey/program/contact_support', request);
  }
}
