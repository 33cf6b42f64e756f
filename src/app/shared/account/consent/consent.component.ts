import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ReactiveFormsModule, type FormControl } from '@angular/forms';
import { TextDirective } from '@core/editors/text.directive';
import {
  DefaultRadioButtonComponent,
  DefaultRadioFieldComponent,
} from '@core/forms/fields/radio-field.component';

/**
 * A yes-or-no question:
 *
 *     <app-consent id="optIn4" [control]="…" (answered)="save()">May we call you?</app-consent>
 *
 * If each answer is saved at once, `saved` is the text key of the notice, or false.
 */
@Component({
  selector: 'app-consent',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    DefaultRadioButtonComponent,
    DefaultRadioFieldComponent,
    ReactiveFormsModule,
    TextDirective,
  ],
  host: { '[attr.id]': 'null' },
  template: `
    <p [id]="id() + 'Text'"><ng-content /></p>
    <core-forms-radio-field
      [attr.aria-labelledby]="id() + 'Text'"
      [formControl]="control()"
      (change)="answered.emit()"
    >
      <core-forms-radio-button [id]="id() + 'Yes'" [name]="id()" [value]="yes()">
        <span coreText="ZELBO.opt-in.list.optInNewsletterChoices.yes"></span>
      </core-forms-radio-button>
      <core-forms-radio-button [id]="id() + 'No'" [name]="id()" [value]="no()">
        <span coreText="ZELBO.opt-in.list.optInNewsletterChoices.no"></span>
      </core-forms-radio-button>
    </core-forms-radio-field>
    @if (saved() !== undefined) {
      <div class="saved" role="status">
        @if (saved(); as key) {
          <span [coreText]="key"></span>
        }
      </div>
    }
  `,
  styleUrl: './consent.component.scss',
})
export class ConsentComponent {
  readonly id = input.required<string>();
  readonly control = input.required<FormControl>();
  readonly yes = input<unknown>(true);
  readonly no = input<unknown>(false);
  readonly saved = input<string | false>();
  readonly answered = output();
}
