/*
 * Takes an e-mail address and optional reasons, and sends them with a captcha token to end the
 * newsletter. On creation it tracks the visit, marks the page as not to be indexed and loads the
 * reasons. If loading fails, an alert appears and the list stays empty, but the form still works
 * because reasons are not required. A submit runs through `sending` and ends in `isSent` or in an
 * alert.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { Meta } from '@angular/platform-browser';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';
import { formSending } from '../forms/form-sending';
import { InputTypes } from '../forms/input-types';
import { SettingsService } from '../programme/settings.service';
import { AlertService } from '../screens/alerts/alert.service';
import { GetUser } from '../session/user.actions';
import { selectAuthenticatedUser } from '../session/user.selectors';
import { UnsubscribeService, type UnsubscribeReason } from './unsubscribe.service';

const FAILED = 'error.api.general';

/** Unsubscribe page, linked in every newsletter. Needs no session. */
@Component({
  selector: 'core-unsubscribe',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultUnsubscribeComponent {
  private readonly alerts = inject(AlertService);
  private readonly store = inject(Store);
  private readonly unsubscribes = inject(UnsubscribeService);
  private readonly definition = inject(SettingsService).definition;
  private readonly member = this.store.selectSignal(selectAuthenticatedUser);

  protected readonly types = InputTypes;
  protected readonly sending = formSending();
  /**
   * Null as long as any step of the path is missing, for instance if the programme has no such
   * banner.
   */
  protected readonly bannerUrl = computed(
    () => this.definition()?.webSettings?.images?.['pg-banner-desinscription']?.[0]?.path ?? null,
  );

  readonly unsubscribeReasons = signal<readonly UnsubscribeReason[]>([]);
  readonly isSent = signal(false);

  /**
   * The address is filled in from the `email` query parameter, read once. Without the parameter
   * the field is empty and therefore invalid.
   */
  readonly form = new FormGroup({
    email: new FormControl(inject(ActivatedRoute).snapshot.queryParamMap.get('email') ?? '', {
      nonNullable: true,
      validators: [Validators.required, Validators.email],
    }),
    /** Ids, in the order of ticking */
    reasons: new FormControl<readonly number[]>([], { nonNullable: true }),
  });

  constructor() {
    this.track(TrackingTags.Unsubscribe_page);
    const meta = inject(Meta);
    const tag = meta.addTag({ name: 'robots', content: 'noindex' });
    // Search engines may index the next page.
    inject(DestroyRef).onDestroy(() => tag?.remove());
    // `takeUntilDestroyed` without an argument needs an injection context, so this call has to
    // stay in the constructor or a field.
    this.unsubscribes
      .getReasons()
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: (reasons) => this.unsubscribeReasons.set(reasons),
        error: () => this.alerts.error(FAILED),
      });
  }

  onCheckboxChange(isTicked: boolean, id: number): void {
    // Taking the id out first keeps it from appearing twice. Ticking 3 again in `[3, 8]` gives
    // `[8, 3]`.
    const others = this.form.getRawValue().reasons.filter((reason) => reason !== id);
    this.form.patchValue({ reasons: isTicked ? [...others, id] : others });
  }

  submitForm(): void {
    // Runs once there is a token. The action is tracked before the request, so an attempt that the
    // API refuses counts too, and the form is read at this moment.
    const save = (token: string) => {
      this.track(TrackingTags.Unsubscribe_action);
      const { email, reasons } = this.form.getRawValue();
      return this.unsubscribes.saveUnsubscribe(email, reasons, token);
    };
    void this.sending.send(this.form, save, {
      captcha: true,
      done: () => {
        this.isSent.set(true);
        // The record of a member who is signed in still has the old consent.
        if (this.member()) this.store.dispatch(GetUser());
      },
      failed: (failure) => {
        // A failed captcha shows its own message.
        if (failure) this.alerts.error(FAILED);
      },
      // The form can be sent again unchanged.
      reason: () => undefined,
    });
  }

  private track(tagId: TrackingTags): void {
    this.store.dispatch(SendTrack({ tagId, kValue: '' }));
  }
}
