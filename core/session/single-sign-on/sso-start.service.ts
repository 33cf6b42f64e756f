/*
 * Fetches the provider's sign-in URL and opens it through the native shell. Nothing happens until
 * the caller subscribes to leave, and a failed request ends in an alert and a completed stream, so
 * callers need no error handler for it.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, map, type Observable, take } from 'rxjs';
import { NativeShellService } from '../../native/native-shell.service';
import { AlertService } from '../../screens/alerts/alert.service';
import type { ApiAnswer } from '../../api/api-answer';
import { OAuthService } from './oauth.service';

@Injectable({ providedIn: 'root' })
export class SsoStartService {
  private readonly alerts = inject(AlertService);
  private readonly nativeShell = inject(NativeShellService);
  private readonly oAuth = inject(OAuthService);

  /** Opens the provider's sign-in page, or shows an error. */
  leave(isDirectLoginSSO = false): Observable<void> {
    return this.oAuth.getAuthorizationRequestLink(isDirectLoginSSO).pipe(
      take(1),
      map((address) => {
        // The API can answer without a URL, which is no HTTP error but still needs an alert.
        if (address) this.nativeShell.openOutside(address, '_self');
        else this.alerts.show('ZELBO.home.sso.error.authorization');
      }),
      catchError((error: unknown) => {
        // Only bad_configuration has a text of its own here; other errors are handed to the alert
        // service as they are.
        this.alerts.show(
          isBadConfiguration(error) ? 'ZELBO.home.sso.error.bad_configuration' : error,
        );
        return EMPTY;
      }),
    );
  }
}

function isBadConfiguration(error: unknown): boolean {
  const answer = error instanceof HttpErrorResponse ? (error.error as ApiAnswer | null) : null;
  return answer?.message_code === 'bad_configuration';
}
