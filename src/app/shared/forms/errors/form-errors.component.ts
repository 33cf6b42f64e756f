import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DefaultFormErrorsComponent } from '@core/forms/form-errors.component';

/** Shows a control's error, with texts of the programme and the server. */
@Component({
  selector: 'app-forms-errors',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'field-error field-error--line' },
  templateUrl: '../../../../../core/forms/form-errors.component.html',
})
export class FormErrorsComponent extends DefaultFormErrorsComponent {
  /** Shows the error's value if the catalogue has no text for it. */
  readonly showCustomErrorMessage = input(false, { transform: booleanAttribute });

  /** Shows the first error, not the last one. */
  override get currentError(): string | undefined {
    return Object.keys(this.control()?.errors ?? {}).find(
      (error) => error !== 'webSettingsRuleMessage',
    );
  }

  protected override messageOf(error: string): string {
    const errors = this.control()?.errors ?? {};
    const ruleText = errors['webSettingsRuleMessage'] as string | null | undefined;
    if (error === 'webSettingsRule' && ruleText) return ruleText;
    if (!this.showCustomErrorMessage()) return super.messageOf(error);
    return this.textOf(error) ?? String(errors[error]);
  }
}
