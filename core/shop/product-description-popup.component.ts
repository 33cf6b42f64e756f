/*
 * Shows an article's name and description in a dialog, with a button that closes it. Both texts
 * are bound as HTML, so their markup is rendered, after Angular has sanitised it.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef, MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '../screens/icon.component';
import type { VensaArticle } from './vensa-article.model';

/** The description of the article in the dialog's data */
@Component({
  selector: 'core-product-description-popup',
  imports: [IconComponent, MatDialogTitle, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <button
      type="button"
      class="btn btn-icon"
      [attr.aria-label]="'ZELBO.close' | translate"
      (click)="close()"
    >
      <core-icon name="xmark" />
    </button>
    <h3 mat-dialog-title [innerHTML]="article.article_name"></h3>
    <div class="prose" [innerHTML]="article.article_desc"></div>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-5);
    }

    button {
      float: inline-end;
    }
  `,
})
export class DefaultProductDescriptionPopupComponent {
  private readonly dialog = inject<MatDialogRef<unknown>>(MatDialogRef);

  /**
   * The opener must pass the article as the dialog's data: the template reads both fields without
   * checking for null. The type asks for these two fields, so a full article is not needed.
   */
  protected readonly article =
    inject<Pick<VensaArticle, 'article_name' | 'article_desc'>>(MAT_DIALOG_DATA);

  /**
   * Closes without a result, so whoever waits for the dialog receives undefined.
   */
  close(): void {
    this.dialog.close();
  }
}
