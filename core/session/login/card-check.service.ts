import { computed, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { tap, type Observable } from 'rxjs';
import { answerOf } from '../../api/api-answer';
import { DraftService } from '../../device/draft.service';
import { SendTrack } from '../../events/tracking.actions';
import { TrackingTags } from '../../events/tracking.model';
import { SettingsService } from '../../programme/settings.service';
import { OpenPagesService } from '../../screens/links/open-pages.service';
import { AuthenticationService, type AcceptedCard } from '../authentication.service';
import { RegistrationStartService } from '../registration-start.service';

/** Draft of the registration form of visitors without a card */
export const CARDLESS_DRAFT = 'register-cardless';

/** Checks a card number and starts the registration. */
@Injectable({ providedIn: 'root' })
export class CardCheckService {
  private readonly authentication = inject(AuthenticationService);
  private readonly drafts = inject(DraftService);
  private readonly pages = inject(OpenPagesService);
  private readonly router = inject(Router);
  private readonly start = inject(RegistrationStartService);
  private readonly store = inject(Store);
  private readonly program = inject(SettingsService).definition;

  /** Whether visitors can register without a card */
  readonly isOpen = computed(() => !!this.program()?.modules?.['login_type']?.value?.['open']);

  /**
   * Fails if the card cannot be registered. `reported` is the card number for the tracker, if allowed.
   */
  check(
    cardNumber: string,
    captchaToken: string,
    reported: string | number = -1,
  ): Observable<AcceptedCard> {
    return this.authentication.checkCard(cardNumber, captchaToken).pipe(
      tap({
        next: () => this.track(reported, true, ''),
        error: (failure: unknown) => this.track(-1, false, answerOf(failure)?.message),
      }),
    );
  }

  readonly canRegister = computed(() => this.pages.isOpen('/register/information'));
  readonly canRegisterWithoutCard = computed(() => this.isOpen() && this.canRegister());

  async register(cardNumber: string, { content }: AcceptedCard): Promise<void> {
    await this.start.begin({ cardNumber, createToken: content.create_token });
    await this.router.navigateByUrl('/register/information');
  }

  /** Starts with an empty form: it may be another visitor. "Back" to the form keeps its draft. */
  async registerWithoutCard(): Promise<void> {
    this.drafts.drop(CARDLESS_DRAFT);
    await this.start.forget();
    await this.router.navigateByUrl('/register/information');
  }

  private track(kValue: string | number, success: boolean, message: string | undefined): void {
    const value = { State_BoolSuccess: success, State_ApiReturnMessage: message };
    this.store.dispatch(SendTrack({ tagId: TrackingTags.Regis_2, kValue, value }));
  }
}
