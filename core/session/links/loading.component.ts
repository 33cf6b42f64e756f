import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { LandingService } from './landing.service';
import { LoginCheckFailure, LoginCheckSuccess } from '../login.actions';

/** The page behind the address of a sign-in link: it waits until the sign-in leads on. */
@Component({
  selector: 'core-loading',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultLoadingComponent {
  constructor() {
    const landing = inject(LandingService);
    // The address signs nobody in, as when somebody gives up at the identity provider.
    inject(Actions)
      .pipe(ofType(LoginCheckSuccess, LoginCheckFailure), takeUntilDestroyed())
      .subscribe(() => void landing.openPublicHome());
  }
}
