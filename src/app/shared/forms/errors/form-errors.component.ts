import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DefaultFormErrorsComponent } from '@core/forms/form-errors.component';

/** The error line that also shows the words of the programme and of the server. */
@Component({
  selector: 'app-forms-errors',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'field-error field-error--line' },
  templateUrl: '../../../../../core/forms/form-errors.component.html',
})
export class FormErrorsComponent extends DefaultFormErrorsComponent {
  /** An error without words in the catalogue brings its own. */
  readonly showCustomErrorMessage = input(false, { transform: booleanAttribute });

  /** The error that is shown: the first one. */
  override get currentError(): string | undefined {
    return Object.keys(this.control()?.errors ?? {}).find(
      (error) => error !== 'webSettingsRuleMessage',
    );
  }

  protected override messageOf(error: string): string {
    const errors = this.control()?.errors ?? {};
    if (error === 'webSettingsRule') return String(errors['webSettingsRuleMessage'] ?? '');
    if (!this.showCustomErrorMessage()) return super.messageOf(error);
    return this.textOf(error) ?? String(errors[error]);
  }
}
