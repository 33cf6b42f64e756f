/*
 * Lets an editor change one catalogue text in a dialog and sends the new value to the server. The
 * opener passes key and text in as dialog data and returns a stream with the outcome. Saving
 * closes the dialog with true only after the server accepts, so the caller can tell a saved text
 * from a cancelled one.
 */
import { ChangeDetectionStrategy, Component, inject, type Injector, signal } from '@angular/core';
import {
  MAT_DIALOG_DATA,
  MatDialog,
  MatDialogClose,
  MatDialogRef,
  MatDialogTitle,
} from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { AlertService } from '../screens/alerts/alert.service';
import { EntityInformationService } from './entity-information.service';

export interface EditedText {
  key: string;
  text: string;
}

/** Emits true if the text was saved. */
export function openTextEditor(
  injector: Injector,
  data: EditedText,
): Observable<boolean | undefined> {
  // The injector is a parameter because callers open the dialog from event handlers, where
  // inject() is not available. Cancelling closes without a result, so the stream emits a value
  // other than true, then completes.
  return injector
    .get(MatDialog)
    .open<KeyValueEditorModalComponent, EditedText, boolean>(KeyValueEditorModalComponent, {
      data,
      panelClass: 'kv_modal',
      width: '40rem',
    })
    .afterClosed();
}

/** Dialog that edits one text of the catalogue. */
@Component({
  selector: 'core-key-value-editor-modal',
  imports: [MatDialogClose, MatDialogTitle, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <h2 mat-dialog-title>{{ 'ZELBO.kv.title' | translate }}</h2>
    <label class="field">
      <span class="field-label">{{ data.key }}</span>
      <textarea class="field-input" rows="6" [value]="data.text" #text></textarea>
    </label>
    <div class="actions">
      <button type="button" class="btn btn-link" mat-dialog-close>
        {{ 'ZELBO.kv.cancel' | translate }}
      </button>
      <button
        type="button"
        class="btn btn-primary"
        [disabled]="isSaving()"
        (click)="save(text.value)"
      >
        {{ 'ZELBO.kv.save' | translate }}
      </button>
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-5);
    }

    .field-label {
      overflow-wrap: anywhere;
    }

    .actions {
      display: flex;
      gap: var(--space-4);
      justify-content: end;
      margin-top: var(--space-4);
    }
  `,
})
export class KeyValueEditorModalComponent {
  private readonly alerts = inject(AlertService);
  private readonly dialog =
    inject<MatDialogRef<KeyValueEditorModalComponent, boolean>>(MatDialogRef);
  private readonly editors = inject(EntityInformationService);

  protected readonly data = inject<EditedText>(MAT_DIALOG_DATA);
  /**
   * Disables the save button while a request is under way, so a second click cannot send the text
   * twice.
   */
  protected readonly isSaving = signal(false);

  protected save(value: string): void {
    this.isSaving.set(true);
    this.editors.saveText(this.data.key, value).subscribe({
      next: () => this.dialog.close(true),
      // The dialog stays open with the typed text, and the button works again, so the editor can
      // retry.
      error: (error: unknown) => {
        this.isSaving.set(false);
        this.alerts.show(error);
      },
    });
  }
}
