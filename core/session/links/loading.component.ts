import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { LandingService } from './landing.service';
import { LoginCheckFailure, LoginCheckSuccess } from '../login.actions';

/** Empty page of sign-in links while the sign-in runs */
@Component({
  selector: 'core-loading',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultLoadingComponent {
  constructor() {
    const landing = inject(LandingService);
    // The URL contains no sign-in, for example after "cancel" at the identity provider.
    inject(Actions)
      .pipe(ofType(LoginCheckSuccess, LoginCheckFailure), takeUntilDestroyed())
      .subscribe(() => void landing.openPublicHome());
  }
}
