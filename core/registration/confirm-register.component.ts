/*
 * Sends the token from the address as soon as the component is created; there is nothing to show.
 * The token in the reply is dispatched as AutoLogin, together with the key and locale from the
 * route's data. A failure moves to another page and explains itself there in an alert.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { isVerdict } from '../api/api-answer';
import { AlertService, READING_TIME } from '../screens/alerts/alert.service';
import { AutoLogin } from '../session/login.actions';
import { RegisterService } from './register.service';

/** Opened by the link in the confirmation mail: confirms the address and signs in. */
@Component({
  selector: 'core-confirm-register',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultConfirmRegisterComponent {
  constructor() {
    const { data, paramMap } = inject(ActivatedRoute).snapshot;
    const alerts = inject(AlertService);
    const router = inject(Router);
    const store = inject(Store);

    // The request is not cancelled if the page is left: the link works once.
    inject(RegisterService)
      .confirmCardlessRegister(paramMap.get('token') ?? '')
      .subscribe({
        next: (jwt) =>
          store.dispatch(
            AutoLogin({
              jwt,
              state: data['key'] as string,
              data: { lang: data['locale'] as string },
            }),
          ),
        error: (failure: unknown) => {
          // A verdict has its own text for the alert and leads to the start page. Any other
          // failure leads to the login page with a general text.
          const isRefused = isVerdict(failure);
          // Replacing the entry keeps the Back button from opening the confirmation again.
          void router.navigateByUrl(isRefused ? '/' : '/login', { replaceUrl: true });
          if (isRefused) alerts.show(failure);
          else alerts.error('ZELBO.register.confirm.unanswered', { duration: READING_TIME });
        },
      });
  }
}
