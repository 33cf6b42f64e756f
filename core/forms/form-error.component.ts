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

const REFUSED_BOX = ':is(input, select, textarea)[aria-invalid], [aria-invalid] input';

/** Shows above a form's fields why its last attempt failed. */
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
  private readonly scroll = inject(ScrollService);
  private readonly line = viewChild<ElementRef<HTMLElement>>('line');

  readonly sending = input.required<FormSending>();

  constructor() {
    afterRenderEffect(() => {
      const line = this.line()?.nativeElement;
      if (line) this.show(line);
    });
  }

  /** The message may be off-screen: submit buttons are at the end of forms. */
  private show(line: HTMLElement): void {
    const { activeElement, body } = this.document;
    const refused = this.element.closest('form')?.querySelector<HTMLElement>(REFUSED_BOX);
    // Disabling a button removes its focus.
    const isLost = !activeElement || activeElement === body || activeElement.matches(':disabled');
    if (refused) refused.focus();
    else if (isLost) line.focus();
    else this.scroll.scrollIntoView(line, { behavior: 'smooth', block: 'nearest' });
  }
}
