import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatDialogRef } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter } from 'rxjs';
import { RedirAfterLoginService } from '../redir-after-login.service';
import { SsoStartService } from '../single-sign-on/sso-start.service';
import { MemberArrived } from '../user.actions';
import { selectLoggedIn } from '../user.selectors';

/** Asks teaser members to sign in with their own account. */
@Component({
  selector: 'core-teaser-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultTeaserModalComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly sso = inject(SsoStartService);

  constructor() {
    const dialog = inject<MatDialogRef<unknown>>(MatDialogRef);
    const router = inject(Router);
    const isLoggedIn = inject(Store).selectSignal(selectLoggedIn);

    inject(RedirAfterLoginService).setUrl(router.url);
    // By then the session is stored, so a reload keeps it.
    inject(Actions)
      .pipe(
        ofType(MemberArrived),
        filter(({ payload }) => payload.way === 'password'),
        takeUntilDestroyed(),
      )
      .subscribe(() => dialog.close());
    dialog.afterClosed().subscribe(() => {
      // A failed sign-in has ended the session: leave the member's page.
      if (!isLoggedIn()) void router.navigateByUrl('/');
    });
  }

  loginSSO(): void {
    this.sso.leave().pipe(takeUntilDestroyed(this.destroyRef)).subscribe();
  }
}
