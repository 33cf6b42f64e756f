import type { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { tap } from 'rxjs';
import { refusal } from '../../api/interceptors';
import { ReCaptchaService } from './re-captcha.service';

/** A captcha token is valid once: after a refusal, the next request needs a new one. */
export const recaptchaInterceptor: HttpInterceptorFn = (request, next) => {
  const reCaptcha = inject(ReCaptchaService);
  return next(request).pipe(
    tap({
      error: (error: unknown) => {
        const { status, message_code } = refusal(error);
        if (status !== 400 || message_code !== 'recaptcha.error.invalid') return;
        reCaptcha.reCaptchaToken$.next(null);
        reCaptcha.resetRecaptcha();
      },
    }),
  );
};
