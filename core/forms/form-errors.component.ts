/*
 * Picks one error of a control and finds its text in the translations, with the parameters filled
 * in. An error without a text of its own gets the one for 'invalid', or an empty string if that is
 * missing too.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { AbstractControl } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { checkViewWith, errorLineId } from './fields/control-changes';

/** Shows a touched control's error. */
@Component({
  selector: 'core-forms-errors',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'field-error field-error--line' },
  templateUrl: './form-errors.component.html',
})
export class DefaultFormErrorsComponent {
  private readonly translations = inject(TranslateService);
  protected readonly lineId = errorLineId;

  readonly control = input<AbstractControl | null>();
  readonly parameters = input<Record<string, unknown>>({});

  constructor() {
    // A control's errors are no signal, so reading them does not make an OnPush view update.
    checkViewWith(this.control);
  }

  /** The last error is shown. */
  get currentError(): string | undefined {
    // Keys keep their order of insertion: { required: true, email: true } gives 'email'.
    return Object.keys(this.control()?.errors ?? {}).at(-1);
  }

  protected messageOf(error: string): string {
    return this.textOf(error) ?? this.textOf('invalid') ?? '';
  }

  /** Undefined if the catalogue has no such text */
  protected textOf(error: string): string | undefined {
    const key = `ZELBO.forms.errors.${error}`;
    const text = this.translations.instant(key, this.parameters()) as string;
    // For a missing text, instant returns the key itself.
    return text === key ? undefined : text;
  }
}
