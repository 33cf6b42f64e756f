import { Clipboard } from '@angular/cdk/clipboard';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import type { Broker } from '../places/point-of-contact.service';
import { AlertService } from '../screens/alerts/alert.service';

/** Dialog with all data of the member's broker. */
@Component({
  selector: 'core-info-courtier-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultInfoCourtierModalComponent {
  private readonly alerts = inject(AlertService);
  private readonly clipboard = inject(Clipboard);
  private readonly dialog = inject<MatDialogRef<unknown>>(MatDialogRef);

  protected readonly data = inject<Broker | null>(MAT_DIALOG_DATA, { optional: true });

  /** Without a scheme, the browser would read it as a path of this site. */
  protected readonly website = this.data?.website?.replace(/^(?!https?:)/i, 'https://');
  /** Without scheme and closing slash */
  protected readonly websiteName = this.data?.website?.replace(/^https?:\/\/|\/$/gi, '');

  copy(text: string): void {
    if (this.clipboard.copy(text)) this.alerts.success('ZELBO.account.email-copied');
  }

  close(): void {
    this.dialog.close();
  }
}
