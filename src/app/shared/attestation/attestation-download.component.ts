import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultAttestationDownloadComponent } from '@core/account/attestation-download.component';
import { DocumentLinkComponent } from '../document/document-link.component';

@Component({
  selector: 'app-attestation-download',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DocumentLinkComponent],
  template: `
    <app-document-link
      [document]="attestation()"
      [text]="wording()"
      [look]="class()"
      [hasIcon]="false"
      [isNativeApp]="isNativeApp"
      (download)="downloadAttestation()"
      (retry)="getAttestation()"
    />
  `,
})
export class AttestationDownloadComponent extends DefaultAttestationDownloadComponent {}
