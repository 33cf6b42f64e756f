import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { injectDocumentLink } from '../api/document-link';
import { FileService } from '../native/file.service';
import { NativeShellService } from '../native/native-shell.service';
import { AttestationService } from './attestation.service';

/** Downloads the membership attestation. */
@Component({
  selector: 'core-attestation-download',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAttestationDownloadComponent {
  private readonly files = inject(FileService);
  private readonly translate = inject(TranslateService);
  private readonly retry$ = new Subject<void>();

  /** Text key of the label */
  readonly wording = input('ZELBO.attestation.cta.download_attestation');
  /** Style classes of the button */
  readonly class = input('btn btn-primary');

  protected readonly isNativeApp = inject(NativeShellService).isNativeApp();
  protected readonly attestation = toSignal(
    injectDocumentLink()(inject(AttestationService).downloadAttestationEncodedLink(), this.retry$),
    { requireSync: true },
  );
  /** Empty while there is no document: a click on "Try again" is no download. */
  readonly linkAttestation = computed(() => this.attestation().link);

  /** The phone shell has no tab to show the document in. */
  protected downloadAttestation(): void {
    const link = this.linkAttestation();
    if (!link || !this.isNativeApp) return;
    const name = String(this.translate.instant('ZELBO.attestation.filename'));
    this.files.downloadFileForApp(link, name);
  }

  protected getAttestation(): void {
    this.retry$.next();
  }
}
