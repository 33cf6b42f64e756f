/*
 * Starts the sign-in with an identity provider and gathers what the public home shows to visitors.
 * If the route asks for a direct sign-in, the constructor calls `loginSso`, which ends the
 * sessions, updates the store and then leaves for the provider, in that order. Separately, it
 * requests a selection of partners. Signals hold the error code, the covering and whether that
 * selection has partners.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ErrorHandler,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { filter, from, map, switchMap, tap } from 'rxjs';
import { MINUTE } from '../device/minute';
import { PartnerService } from '../partners/partner.service';
import { AuthenticationService } from '../session/authentication.service';
import { LoginCheck } from '../session/login.actions';
import { SsoStartService } from '../session/single-sign-on/sso-start.service';
import { isCoveringInForce } from '../screens/covering';
import { SettingsService } from '../programme/settings.service';

/** The public home. With the route data `isDirectLoginSSO` it opens the identity provider at once. */
@Component({
  selector: 'core-home',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultHomeComponent {
  private readonly authentication = inject(AuthenticationService);
  /**
   * Passed to `takeUntilDestroyed` by hand, because `loginSso` can also be called after
   * construction, when there is no injection context to take it from.
   */
  private readonly destroyRef = inject(DestroyRef);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly partners = inject(PartnerService);
  private readonly route = inject(ActivatedRoute);
  private readonly sso = inject(SsoStartService);
  private readonly store = inject(Store);

  /** Error code of a failed sign-in, from the address */
  protected readonly error = toSignal<string | null, null>(
    this.route.queryParamMap.pipe(
      filter((query) => query.has('error')),
      map((query) => query.get('error')),
    ),
    { initialValue: null },
  );

  protected readonly program = inject(SettingsService).definition;
  private readonly minute = inject(MINUTE);
  protected readonly hasCovering = computed(() => {
    // Makes the value depend on the minute, because the period of the covering can begin or end
    // while the settings stay the same.
    this.minute();
    return isCoveringInForce(this.program()?.webSettings.covering?.loggedOut);
  });
  /** The programme has partners to show to visitors. */
  protected readonly hasTeasingUnconnected = signal(false);

  constructor() {
    // Just the boolean true counts, not the text 'true'. The snapshot is read once, so route data
    // that changes later on the same component starts no sign-in.
    if (this.route.snapshot.data['isDirectLoginSSO'] === true) this.loginSso(true);
    this.getTeasingUnconnected();
  }

  /** Opens the identity provider's sign-in page. */
  protected loginSso(isDirectLoginSSO = false): void {
    // The later steps wait for the sessions to end. If that fails, neither the dispatch nor the
    // departure takes place.
    from(this.authentication.endEverySession())
      .pipe(
        // Updates the store: otherwise requests would still carry the old token.
        tap(() => this.store.dispatch(LoginCheck())),
        switchMap(() => this.sso.leave(isDirectLoginSSO)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
  }

  private getTeasingUnconnected(): void {
    this.partners
      .getSelections('teasing_unconnected')
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        // The signal starts as false and stays so for an empty selection or a failed request; a
        // failure goes to the error handler and leaves the rest of the page as it is.
        next: ({ partners }) => this.hasTeasingUnconnected.set(partners.length > 0),
        error: (error: unknown) => this.errorHandler.handleError(error),
      });
  }
}
