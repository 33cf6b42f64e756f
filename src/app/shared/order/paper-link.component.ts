import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';

/** An invoice or a ticket: a link to it in the browser, a button that downloads it in the phone shell. */
@Component({
  selector: 'app-paper-link',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, TextDirective],
  template: `
    @if (isNativeApp()) {
      <button type="button" class="btn btn-outline" (click)="download.emit()">
        <core-icon name="file-pdf" />
        <span [coreText]="text()"></span>
        <span class="visually-hidden">{{ of() }}</span>
      </button>
    } @else {
      <a class="btn btn-outline" target="_blank" rel="noopener" [href]="link()">
        <core-icon name="file-pdf" />
        <span [coreText]="text()"></span>
        <span class="visually-hidden">{{ of() }}</span>
      </a>
    }
  `,
  styles: `
    .btn {
      min-height: 2.75rem;
      padding: 0.4rem 1.125rem;
      font-size: var(--text-sm);
    }
  `,
})
export class PaperLinkComponent {
  readonly link = input.required<string>();
  /** Key of what it says */
  readonly text = input.required<string>();
  /** What it is of, for whoever hears the links one by one */
  readonly of = input.required<string>();
  readonly isNativeApp = input.required<boolean>();

  readonly download = output();
}
