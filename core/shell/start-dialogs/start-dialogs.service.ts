import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import {
  combineLatest,
  distinctUntilChanged,
  EMPTY,
  exhaustMap,
  filter,
  map,
  pairwise,
  switchMap,
  take,
  takeUntil,
  timer,
} from 'rxjs';
import { injectCookiesDecided } from '../../consent/cookies-decided';
import type { OpenedScreen } from '../../screens/opened-screen';
import { TemplateService } from '../../screens/template.service';
import { OptInPromptsService } from '../../opt-ins/opt-in-prompts.service';
import {
  CARD_RENEW_MUST_RENEW,
  CardRenewService,
} from '../../session/card-renewal/card-renew.service';
import { AfterRenewLogin } from '../../session/login.actions';
import type { AuthenticatedUser, CardRenewNotice, UserState } from '../../session/user.model';
import { selectUser } from '../../session/user.selectors';
import { EventService } from './event.service';

/** Time before the opt-in dialog opens, so that new members can look around first. */
const OPT_IN_DELAY = 30_000;
const RENEWAL_DELAY = 3000;

/** The default width of dialogs is too narrow for a form on phones. */
const LEAST_WIDTH = 'min(92vw, 30rem)';

interface CardRenewResult {
  success?: boolean;
  user?: AuthenticatedUser;
  jwt?: string;
}

/** Opens the dialogs that appear by themselves: opt-ins, card renewal, event. */
@Injectable({ providedIn: 'root' })
export class StartDialogsService {
  private readonly cardRenew = inject(CardRenewService);
  private readonly cookiesDecided$ = injectCookiesDecided();
  private readonly events = inject(EventService);
  private readonly prompts = inject(OptInPromptsService);
  private readonly store = inject(Store);
  private readonly templates = inject(TemplateService);

  private readonly loggedIn$ = this.store.select(selectUser).pipe(
    map(({ loggedIn }) => loggedIn),
    distinctUntilChanged(),
  );
  private readonly signedOut$ = this.loggedIn$.pipe(
    pairwise(),
    filter(([, loggedIn]) => !loggedIn),
  );

  private cardRenewModal?: OpenedScreen<CardRenewResult>;
  private hasAnnouncedRenewal = false;

  /** Called once per page load. */
  start(): void {
    this.setupOptIn();
    this.setupCardRenew();
    this.events.openModal();
  }

  /** Once per page load, for members who have never answered. A sign-out restarts the delay. */
  private setupOptIn(): void {
    const isWanted$ = combineLatest([
      this.store.select(selectUser),
      this.prompts.displayOptInModal$,
    ]).pipe(map(([user, wanted]) => wanted && hasNeverAnswered(user)));
    const wait$ = timer(OPT_IN_DELAY).pipe(
      switchMap(() => this.cookiesDecided$),
      // The member may have answered elsewhere during the delay.
      switchMap(() => isWanted$.pipe(take(1))),
    );
    this.loggedIn$
      .pipe(
        switchMap((loggedIn) =>
          loggedIn
            ? isWanted$.pipe(
                filter(Boolean),
                exhaustMap(() => wait$),
              )
            : EMPTY,
        ),
        filter(Boolean),
        take(1),
      )
      .subscribe(() => this.openOptInModal());
  }

  private openOptInModal(): void {
    this.closeAtSignOut(
      this.templates.openModal('optInModal', {
        width: '50vw',
        minWidth: LEAST_WIDTH,
        disableClose: true,
      }),
    );
  }

  /**
   * Each refused sign-in with an expired card opens the dialog again; the warning of a card that is
   * about to expire opens it once.
   */
  private setupCardRenew(): void {
    this.cardRenew.displayCardRenewModal$
      .pipe(
        filter((notice) => notice !== null),
        switchMap((notice) =>
          notice.step === CARD_RENEW_MUST_RENEW
            ? [notice]
            : timer(RENEWAL_DELAY).pipe(
                switchMap(() => this.cookiesDecided$),
                map(() => ({ alert: notice.alert })),
                takeUntil(this.signedOut$),
              ),
        ),
      )
      .subscribe((notice) => this.openCardRenewModal(notice));
  }

  private openCardRenewModal({ step, renewtoken, alert }: CardRenewNotice): void {
    const mustRenew = step === CARD_RENEW_MUST_RENEW;
    if (this.cardRenewModal || (!mustRenew && this.hasAnnouncedRenewal)) return;
    this.cardRenewModal = this.templates.openModal<CardRenewResult>('cardRenewModal', {
      data: mustRenew ? { renewtoken, alert } : { alert },
      panelClass: 'card_renew_modal',
      width: '55vw',
      minWidth: LEAST_WIDTH,
    });
    if (!mustRenew) {
      this.hasAnnouncedRenewal = true;
      this.closeAtSignOut(this.cardRenewModal);
    }
    this.cardRenewModal.afterClosed().subscribe((result) => {
      this.cardRenewModal = undefined;
      const { success, user, jwt } = result ?? {};
      if (success && user && jwt) this.store.dispatch(AfterRenewLogin({ user, jwt }));
    });
  }

  /** A dialog of one member must not stay open for the next. */
  private closeAtSignOut<Result>(modal: OpenedScreen<Result>): void {
    this.signedOut$.pipe(takeUntil(modal.afterClosed())).subscribe(() => modal.close());
  }
}

function hasNeverAnswered({ loginChecked, loggedIn, user }: UserState): boolean {
  return loginChecked && loggedIn && !!user && user.optIn !== 0 && user.optIn !== 1;
}
