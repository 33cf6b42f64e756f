import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { catchError, concatMap, EMPTY, Subject } from 'rxjs';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';
import { GetUserSuccess } from '../session/user.actions';
import { AlertService } from '../screens/alerts/alert.service';
import { OptInService } from './opt-in.service';

const SOURCE = 'OptinNotif';

/** The question behind the header's bell: may the programme write to the member? Each answer is saved. */
@Component({
  selector: 'core-opt-in-banner',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultOptInBannerComponent {
  private readonly alerts = inject(AlertService);
  private readonly optIns = inject(OptInService);
  private readonly store = inject(Store);

  /** Where the switch stands. It asks anew each time, whatever was said before. */
  protected readonly isAccepted = signal(false);

  private readonly answers = new Subject<boolean>();

  constructor() {
    this.answers
      .pipe(
        // One after the other, so that the last answer is the one that stays.
        concatMap((accepted) =>
          this.save(accepted).pipe(
            catchError((error: unknown) => {
              this.alerts.show(error);
              this.isAccepted.set(!accepted);
              return EMPTY;
            }),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(({ content }) => {
        if (content) this.store.dispatch(GetUserSuccess(content));
      });
  }

  protected onChange(accepted: boolean): void {
    this.isAccepted.set(accepted);
    const value = { source: SOURCE, optinId: -1, optin: Number(accepted) };
    this.store.dispatch(SendTrack({ tagId: TrackingTags.Nav_optin, kValue: SOURCE, value }));
    this.answers.next(accepted);
  }

  private save(accepted: boolean) {
    return accepted ? this.optIns.acceptAllOptIns() : this.optIns.declineAllOptIns();
  }
}
