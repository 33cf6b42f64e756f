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
import { ScrollService } from '../screens/scroll.service';
import type { FormSending } from './form-sending';
import { invalidField } from './invalid-field';

/**
 * Shows why the form's last attempt failed: above the fields, or below the first field that was refused. The
 * content of the tag follows the message, such as a link to what helps.
 */
@Component({
  selector: 'core-form-error',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'alert' },
  template: `
    @if (sending().error(); as error) {
      <p #line class="note note-error" tabindex="-1">{{ error | translate }}<ng-content /></p>
    }
  `,
  styles: ':host { display: block; }',
})
export class FormErrorComponent {
  private readonly document = inject(DOCUMENT);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly scroll = inject(ScrollService);
  private readonly line = viewChild<ElementRef<HTMLElement>>('line');
  /** Keeps the element's own place while it is at a field. */
  private readonly place = this.document.createComment('core-form-error');

  readonly sending = input.required<FormSending>();

  constructor() {
    afterRenderEffect(() => {
      const line = this.line()?.nativeElement;
      if (this.place.parentNode) this.place.replaceWith(this.element);
      if (line) this.show(line);
    });
  }

  /** The message may be off-screen: submit buttons are at the end of forms. */
  private show(line: HTMLElement): void {
    const { activeElement } = this.document;
    const refused = invalidField(this.element.closest('form'));
    const field = refused?.closest('.field');
    const { isTypingElsewhere } = this.sending();
    const isLost = !activeElement || activeElement.matches('body, :disabled, [aria-disabled=true]');
    if (refused && field) {
      this.element.replaceWith(this.place);
      field.append(this.element);
      if (!isTypingElsewhere) refused.focus();
    } else if (isLost) line.focus();
    if (!isTypingElsewhere) {
      this.scroll.scrollIntoView(line, { behavior: 'smooth', block: 'nearest' });
    }
  }
}
