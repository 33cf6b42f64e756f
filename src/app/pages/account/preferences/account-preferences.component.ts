/*
 * Lets a member accept or refuse opt-ins in one form, whose submission goes to the inherited
 * `onFormSubmitted()`. The template shows one state at a time: a failure with a retry, then an
 * empty notice, then the form. Until one of these applies, the area stays blank under its heading.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TextDirective } from '@core/editors/text.directive';
import { SubmitDirective } from '@core/forms/submit.directive';
import { DefaultAccountPreferencesComponent } from '@core/opt-ins/account-preferences.component';
import { AccountAreaComponent } from '../../../shared/account/area/account-area.component';
import { ConsentComponent } from '../../../shared/account/consent/consent.component';
import { EmptyComponent } from '../../../shared/states/empty.component';
import { FailedComponent } from '../../../shared/states/failed.component';

/**
 * The empty test compares the length with 0, so a list that is still undefined is not taken for an
 * empty one. Labels are looked up by `$index`, so the form array must keep the order of
 * `optIns()`; the codes must be unique, as they serve both as track key and in the id (code "a"
 * gives "poc-a"). The `role="status"` box stays in place while the form shows, because screen
 * readers announce text that is put into an existing status region.
 */
@Component({
  selector: 'app-account-preferences',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountAreaComponent,
    ConsentComponent,
    EmptyComponent,
    FailedComponent,
    ReactiveFormsModule,
    SubmitDirective,
    TextDirective,
  ],
  template: `
    <app-account-area heading="ZELBO.preferences.title">
      @if (listing.state() === 'failed') {
        <app-failed (retry)="listing.reload()" />
      } @else if (optIns()?.length === 0) {
        <app-empty heading="ZELBO.preferences.none" />
      } @else if (optInsForm(); as form) {
        <form class="card" [formGroup]="form" (ngSubmit)="onFormSubmitted()">
          <p coreText="ZELBO.preferences.description"></p>
          @for (optIn of form.controls.optIns.controls; track optIn.controls.code.value) {
            <app-consent
              [id]="'poc-' + optIn.controls.code.value"
              [control]="optIn.controls.was_accepted"
            >
              {{ optIns()?.[$index]?.label }}
            </app-consent>
          }
          <button
            class="btn btn-primary"
            coreText="ZELBO.preferences.submit"
            [coreSubmit]="sending"
          ></button>
          <div role="status">
            @if (optInsSaved()) {
              <p class="note note-success" coreText="ZELBO.preferences.saved"></p>
            }
          </div>
        </form>
      }
    </app-account-area>
  `,
  styles: `
    .note {
      margin: var(--space-4) 0 0;
    }
  `,
})
export class AccountPreferencesComponent extends DefaultAccountPreferencesComponent {}
