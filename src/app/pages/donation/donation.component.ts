/*
 * Gives the inherited points donation logic its form, with a checkbox field, formatted numbers and
 * blocks for the empty and failed states. The class body is empty, so amounts, checks and sending
 * are matters for `DefaultDonationComponent`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { SubmitDirective } from '@core/forms/submit.directive';
import { DefaultDonationComponent } from '@core/points/donation.component';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';
import { FormatNumberPipe } from '@core/texts/text.pipes';
import { CheckboxFieldComponent } from '../../shared/forms/checkbox/checkbox-field.component';
import { EmptyComponent } from '../../shared/states/empty.component';
import { FailedComponent } from '../../shared/states/failed.component';

/**
 * `ReactiveFormsModule` has to stay in `imports`: without it Angular does not know `[formGroup]`
 * and would reject the template.
 */
@Component({
  selector: 'app-donation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CheckboxFieldComponent,
    EmptyComponent,
    FailedComponent,
    FormatNumberPipe,
    ReactiveFormsModule,
    SubmitDirective,
    TakesFocusDirective,
    TextDirective,
    TranslatePipe,
  ],
  templateUrl: './donation.component.html',
  styleUrl: './donation.component.scss',
})
export class DonationComponent extends DefaultDonationComponent {}
