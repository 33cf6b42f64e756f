/*
 * Leads a new member from the welcome page to the connected home page, then announces that the
 * page was left.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { MemberWelcomed } from './register.actions';

/** Last page of a registration */
@Component({
  selector: 'core-register-confirmation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultRegisterConfirmationComponent {
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  protected async navigateToHomeAndDisplaySurveys(): Promise<void> {
    // Awaited so that the survey is not announced while the welcome page is still shown. A
    // navigation that rejects skips the dispatch.
    await this.router.navigateByUrl('/home-connected');
    this.store.dispatch(MemberWelcomed());
  }
}
