/*
 * Shows a note on personal data that a button folds and unfolds. One signal drives the folding,
 * the button's label and its `aria-expanded` state, so they change together. A translation key
 * passed as input replaces the default text once its translation has arrived.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { filter, switchMap } from 'rxjs';

/**
 * Counts the instances created since the module was loaded.
 */
let notices = 0;

/** The programme's note on personal data, collapsed to one line */
@Component({
  selector: 'core-gprd-text-info',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div
      [id]="textId"
      class="text"
      [class.folded]="!show()"
      [attr.data-text]="show() ? textInfo() || 'ZELBO.gprd.info' : null"
      [innerHTML]="ownText() || ('ZELBO.gprd.info' | translate)"
    ></div>
    <button
      type="button"
      class="btn btn-link"
      [attr.aria-describedby]="textId"
      [attr.aria-expanded]="show()"
      (click)="show.set(!show())"
    >
      {{ (show() ? 'ZELBO.gprd.less' : 'ZELBO.gprd.more') | translate }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: baseline;
      font-size: var(--text-xs);
    }

    .text {
      min-width: 0;
    }

    .folded {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 1;
    }

    .btn {
      flex: none;
      padding: 0;
      font-size: inherit;
    }
  `,
})
export class DefaultGprdTextInfoComponent {
  private readonly translate = inject(TranslateService);

  /** Key of a text that replaces the default one */
  readonly textInfo = input<string>();
  protected readonly show = signal(false);
  /**
   * The button's `aria-describedby` refers to this id, so two notes must not share one: the first
   * gets gprd-text-info-0, the second gprd-text-info-1.
   */
  protected readonly textId = `gprd-text-info-${notices++}`;

  /**
   * Stays undefined until a non-empty key has been translated, which makes the template fall back
   * to the default. A new key cancels a lookup still running.
   */
  protected readonly ownText = toSignal(
    toObservable(this.textInfo).pipe(
      filter((key) => !!key),
      switchMap((key) => this.translate.get(key as string)),
    ),
  );
}
