import { Clipboard } from '@angular/cdk/clipboard';
import {
  ChangeDetectionStrategy,
  Component,
  DOCUMENT,
  type ElementRef,
  inject,
  viewChild,
} from '@angular/core';
import { MAT_SNACK_BAR_DATA, MatSnackBarRef } from '@angular/material/snack-bar';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { translateText } from './alert-message';

/** Time in which Enter is still meant for the button that had the focus before, in milliseconds */
const SECOND_PRESS = 500;

/** A button that also closes the alert. */
export interface AlertAction {
  /** Translation key */
  text: string;
  run: () => void;
}

export interface AlertData {
  message: string;
  /** Parameters of `message` */
  interpolation?: Record<string, unknown>;
  action?: AlertAction;
}

/** Content of an alert; `src/styles/_alerts.scss` styles it by class. */
@Component({
  selector: 'core-custom-alert',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `
    <div class="custom-alert-container" [class.is-lasting]="data.action">
      @if (text) {
        <p class="text-message">{{ text }}</p>
      }
      @if (data.action; as action) {
        <button #button type="button" class="btn btn-link" (click)="run(action)">
          {{ action.text | translate }}
        </button>
      }
      @if (canCopy) {
        <button
          type="button"
          class="btn btn-icon custom-alert-copy-button"
          [attr.aria-label]="'ZELBO.alert.copy' | translate"
          (click)="copy()"
        >
          <svg viewBox="0 0 24 24" aria-hidden="true">
            <path d="M9 9h11v11H9zM15 5V4H4v11h1" />
          </svg>
        </button>
      }
      <button
        type="button"
        class="btn btn-icon custom-alert-close-button"
        [attr.aria-label]="'ZELBO.close' | translate"
        (click)="close()"
      >
        <svg viewBox="0 0 24 24" aria-hidden="true"><path d="m6 6 12 12M18 6 6 18" /></svg>
      </button>
    </div>
  `,
})
export class CustomAlertComponent {
  private readonly snackBarRef = inject<MatSnackBarRef<CustomAlertComponent>>(MatSnackBarRef);
  private readonly clipboard = inject(Clipboard);
  private readonly document = inject(DOCUMENT);
  private readonly button = viewChild<ElementRef<HTMLElement>>('button');
  private focusBefore?: HTMLElement;
  private focusedAt = -SECOND_PRESS;
  private hasRun = false;

  protected readonly data = inject<AlertData>(MAT_SNACK_BAR_DATA);

  /** API answers may contain a translation key. */
  protected readonly text = translateText(
    inject(TranslateService),
    this.data.message,
    this.data.interpolation,
  );

  /** Members can copy the text of an error for the helpdesk. */
  protected readonly canCopy =
    this.snackBarRef.containerInstance.snackBarConfig.panelClass === 'alert-danger';

  constructor() {
    this.snackBarRef.afterOpened().subscribe(() => this.takeFocus());
  }

  protected copy(): void {
    this.clipboard.copy(this.data.message);
  }

  /** Once only: the button can still be pressed while the alert disappears. */
  protected run(action: AlertAction): void {
    if (this.hasRun || performance.now() - this.focusedAt < SECOND_PRESS) return;
    this.hasRun = true;
    this.close();
    action.run();
  }

  close(): void {
    this.snackBarRef.dismiss();
    this.focusBefore?.focus({ preventScroll: true });
  }

  /** Leads keyboard users to the action, unless they have begun to fill in a field. */
  private takeFocus(): void {
    const button = this.button()?.nativeElement;
    const focused = this.document.querySelector<HTMLElement>(
      ':focus-visible:not(input, select, textarea)',
    );
    if (!button || !focused) return;
    this.focusBefore = focused;
    this.focusedAt = performance.now();
    button.focus();
  }
}
