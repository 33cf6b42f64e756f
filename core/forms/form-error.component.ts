import { DOCUMENT } from '@angular/common';
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { FormSending } from './form-sending';

/** Stands above the fields of a form and says why its last attempt failed. */
@Component({
  selector: 'core-form-error',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'alert' },
  template: `
    @if (sending().error(); as error) {
      <p #line class="note note-error" tabindex="-1">{{ error | translate }}</p>
    }
  `,
  styles: ':host { display: block; }',
})
export class FormErrorComponent {
  private readonly document = inject(DOCUMENT);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly line = viewChild<ElementRef<HTMLElement>>('line');

  readonly sending = input.required<FormSending>();

  constructor() {
    afterRenderEffect(() => {
      const line = this.line()?.nativeElement;
      if (!line) return;
      const refused = this.element.closest('form')?.querySelector<HTMLElement>('[aria-invalid]');
      const { activeElement, body } = this.document;
      // A button that can no longer be pressed loses the focus, and the keyboard its place on the page.
      const isLost = !activeElement || activeElement === body || activeElement.matches(':disabled');
      if (refused) refused.focus();
      else if (isLost) line.focus();
    });
  }
}
