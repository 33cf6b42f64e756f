import type { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { first, switchMap, tap } from 'rxjs';
import { headerText, refusal } from '../api/interceptors';
import { ENVIRONMENT } from '../programme/environment';
import { Logout } from './logout.actions';
import { selectJwt, selectUser } from './user.selectors';

const bearer = (jwt: string) => `Bearer ${headerText(jwt)}`;

/** Delays requests until the sign-in check has ended. */
export const jwtInterceptor: HttpInterceptorFn = (request, next) => {
  const { apiUrl, trackerUrl } = inject(ENVIRONMENT);
  const { url } = request;
  const mayCarryToken =
    url.startsWith(`${apiUrl}/`) &&
    !url.startsWith(trackerUrl) &&
    !url.endsWith('/program/categories');
  return inject(Store)
    .select(selectUser)
    .pipe(
      first(({ loginChecked, requestInProgress }) => loginChecked || requestInProgress === true),
      switchMap(({ jwt }) =>
        next(
          jwt && mayCarryToken
            ? request.clone({ setHeaders: { Authorization: bearer(jwt) } })
            : request,
        ),
      ),
    );
};

/** Whether the API has rejected the token or the programme. */
export function endsSession(error: unknown): boolean {
  const { status, message, message_code } = refusal(error);
  return (
    (status === 401 && message === 'Invalid JWT Token') ||
    (status === 400 && message_code === 'user.error.invalid_program')
  );
}

/** Ends the local session if the API rejects the token or the programme. */
export const invalidJwtInterceptor: HttpInterceptorFn = (request, next) => {
  const store = inject(Store);
  const jwt = store.selectSignal(selectJwt);
  return next(request).pipe(
    tap({
      error: (error: unknown) => {
        // Ignores late responses to requests of a previous session.
        const sentAs = request.headers.get('Authorization');
        if (endsSession(error) && (!sentAs || sentAs === bearer(jwt() ?? ''))) {
          store.dispatch(Logout({ invalidateToken: false }));
        }
      },
    }),
  );
};
