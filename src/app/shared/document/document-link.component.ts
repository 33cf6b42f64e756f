/*
 * Draws one document in one of three shapes, tested in this order: the failed view while there is
 * no link, a button when `isNativeApp` is true, and otherwise an anchor that opens a new tab. The
 * anchor does its work alone, but the button and the failed view only emit, so the parent has to
 * run the download or the new attempt and pass in a new `document`.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import type { DocumentLink } from '@core/api/document-link';
import { TextDirective } from '@core/editors/text.directive';
import { FileService } from '@core/native/file.service';
import { IconComponent } from '@core/screens/icon.component';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';
import { DocumentFailedComponent } from './document-failed.component';

/**
 * An invoice, a ticket or an attestation: a link in the browser, a download button in the phone shell. Empty
 * while there is no document.
 */
@Component({
  selector: 'app-document-link',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DocumentFailedComponent, IconComponent, TakesFocusDirective, TextDirective],
  template: `
    @let file = document();
    @if (!file.link) {
      <app-document-failed [document]="file" [of]="of()" (retry)="retry.emit()" />
    } @else if (isNativeApp()) {
      <button
        type="button"
        [class]="look()"
        [coreTakesFocus]="file.isRetry"
        [attr.aria-busy]="saving().includes(file.link)"
        (click)="download.emit()"
      >
        @if (hasIcon()) {
          <core-icon name="file-pdf" />
        }
        <span [coreText]="text()"></span>
        <span class="visually-hidden">{{ of() }}</span>
      </button>
    } @else {
      <a
        [class]="look()"
        target="_blank"
        rel="noopener"
        [coreTakesFocus]="file.isRetry"
        [href]="file.link"
      >
        @if (hasIcon()) {
          <core-icon name="file-pdf" />
        }
        <span [coreText]="text()"></span>
        <span class="visually-hidden">{{ of() }}</span>
      </a>
    }
  `,
  styles: `
    .compact {
      min-height: 2.75rem;
      padding: 0.4rem 1.125rem;
      font-size: var(--text-sm);
    }
  `,
})
export class DocumentLinkComponent {
  /**
   * Shared through the file service. The button is marked busy only while this includes its own
   * link, so saving one document leaves the others unmarked.
   */
  protected readonly saving = inject(FileService).saving;

  /**
   * Its link is tested before the platform, so a document without one ends in the failed view in
   * browser and shell alike.
   */
  readonly document = input.required<DocumentLink>();
  /** Text key of the label */
  readonly text = input.required<string>();
  /** What the document belongs to, for screen readers */
  readonly of = input('');
  /**
   * Becomes the whole class list of the button or anchor. A caller with its own look loses the
   * `compact` sizes unless it names that class again.
   */
  readonly look = input('btn btn-outline compact');
  readonly hasIcon = input(true);
  readonly isNativeApp = input.required<boolean>();

  /**
   * Comes from the button only; the anchor leaves the work to the browser through `href`.
   */
  readonly download = output();
  /**
   * Passed on from the failed view, the one branch that can ask for another attempt.
   */
  readonly retry = output();
}
