import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { defer, type Observable } from 'rxjs';
import { dateTimeText } from '../programme/date-time';

/** Two requests about the member's session that the API keeps account of. */
@Injectable({ providedIn: 'root' })
export class UserService {
  private readonly http = inject(HttpClient);

  updateLastLogin(): Observable<unknown> {
    return defer(() =>
      this.http.patch('/:apiKey/users/last-login', { lastLogin: dateTimeText(new Date()) }),
    );
  }

  /** From then on the API refuses the token that this request carries. */
  invalidateAuthenticationToken(): Observable<unknown> {
    return this.http.get('/:apiKey/user/invalidate-authentication-token');
  }
}
