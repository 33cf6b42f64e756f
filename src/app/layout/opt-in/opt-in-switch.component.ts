/*
 * Shows one boolean answer as a native checkbox and reports changes without storing them. The text
 * follows the checked input and not the box, so the parent has to write the emitted value back to
 * keep both in step.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';

/** A yes/no switch with its answer written inside. */
@Component({
  selector: 'app-opt-in-switch',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <label>
      <input
        #choice
        type="checkbox"
        role="switch"
        [attr.aria-labelledby]="labelledBy()"
        [checked]="checked()"
        (change)="switched.emit(choice.checked)"
      />
      <span aria-hidden="true">{{ checked() ? yes() : no() }}</span>
    </label>
  `,
  styleUrl: './opt-in-switch.component.scss',
})
export class OptInSwitchComponent {
  /** Id of the question's element */
  readonly labelledBy = input.required<string>();
  readonly yes = input.required<string>();
  readonly no = input.required<string>();
  readonly checked = input(false);
  readonly switched = output<boolean>();
}
