/*
 * Decides once, when the dialog is created, whether its video may be shown: the address passed in
 * is kept only if it contains the name of no refused host. The member can leave for the cookie
 * settings instead.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA, MatDialogRef } from '@angular/material/dialog';
import { CookieService } from './cookie.service';
import { WatchCookieService } from './watch-cookie.service';

/** Shows a video if the member accepts its host's cookies. */
@Component({
  selector: 'core-video-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultVideoModalComponent {
  private readonly dialog = inject<MatDialogRef<unknown>>(MatDialogRef);
  private readonly cookies = inject(CookieService);
  /**
   * Stays above `data`, whose initializer already reads it through `permitted`.
   */
  private readonly watch = inject(WatchCookieService);

  /** The video's URL; undefined without consent */
  readonly data = this.permitted(inject<string | undefined>(MAT_DIALOG_DATA));
  readonly hideVideoText = this.watch.hideVideoText;

  openModalCookies(): void {
    this.dialog.close();
    this.cookies.openSettings();
  }

  private permitted(address: string | undefined): string | undefined {
    // With `vimeo` at false, an address containing "vimeo" is withheld; an undefined address
    // matches nothing and stays undefined.
    const withheld = this.watch.cookieInitStatus.some(
      ({ name, state }) => !state && address?.includes(name),
    );
    return withheld ? undefined : address;
  }
}
