import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultAttestationDownloadComponent } from '@core/account/attestation-download.component';
import { TextDirective } from '@core/editors/text.directive';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';
import { DocumentFailedComponent } from '../states/document-failed.component';

@Component({
  selector: 'app-attestation-download',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DocumentFailedComponent, TakesFocusDirective, TextDirective],
  template: `
    @let file = attestation();
    @if (!file.link) {
      <app-document-failed [document]="file" (retry)="getAttestation()" />
    } @else if (isNativeApp) {
      <button
        type="button"
        [class]="class()"
        [coreTakesFocus]="file.isRetry"
        (click)="downloadAttestation()"
      >
        <span [coreText]="wording()" markup></span>
      </button>
    } @else {
      <a
        target="_blank"
        rel="noopener"
        [class]="class()"
        [coreTakesFocus]="file.isRetry"
        [href]="file.link"
      >
        <span [coreText]="wording()" markup></span>
      </a>
    }
  `,
})
export class AttestationDownloadComponent extends DefaultAttestationDownloadComponent {}
