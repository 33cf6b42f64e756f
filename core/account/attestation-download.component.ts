import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY } from 'rxjs';
import { FileService } from '../native/file.service';
import { NativeShellService } from '../native/native-shell.service';
import { AttestationService } from './attestation.service';

/** Hands out the proof of the membership. */
@Component({
  selector: 'core-attestation-download',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAttestationDownloadComponent {
  private readonly files = inject(FileService);
  private readonly translate = inject(TranslateService);

  /** Key of what the button says */
  readonly wording = input('ZELBO.attestation.cta.download_attestation');
  /** The looks of the button */
  readonly class = input('btn btn-primary');

  protected readonly isNativeApp = inject(NativeShellService).isNativeApp();
  /** Undefined until it is made out, and for good when it cannot be. */
  protected readonly linkAttestation = toSignal(
    inject(AttestationService)
      .getAttestation()
      .pipe(catchError(() => EMPTY)),
  );

  /** The phone shell has no tab to show it in. */
  protected downloadAttestation(): void {
    const link = this.linkAttestation();
    if (!link || !this.isNativeApp) return;
    const name = String(this.translate.instant('ZELBO.attestation.filename'));
    this.files.downloadFileForApp(link, name);
  }
}
