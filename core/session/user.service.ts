/*
 * Sends the requests about the member's visit and token. Nothing goes out until the caller
 * subscribes.
 */
import { inject, Injectable } from '@angular/core';
import { defer, type Observable } from 'rxjs';
import { asAccepted } from '../api/answer-readers';
import { ProgrammeApi } from '../api/programme-api';
import { dateTimeText } from '../programme/date-time';

@Injectable({ providedIn: 'root' })
export class UserService {
  private readonly api = inject(ProgrammeApi);

  updateLastLogin(): Observable<unknown> {
    // The date is taken on subscription, not when the method is called, so a second subscription
    // sends its own time.
    return defer(() =>
      this.api.patch(
        '/:apiKey/users/last-login',
        { lastLogin: dateTimeText(new Date()) },
        asAccepted,
      ),
    );
  }

  /** Invalidates the token of this request. */
  invalidateAuthenticationToken(): Observable<unknown> {
    return this.api.get('/:apiKey/user/invalidate-authentication-token', asAccepted);
  }
}
