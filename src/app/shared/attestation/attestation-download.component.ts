import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultAttestationDownloadComponent } from '@core/account/attestation-download.component';
import { TextDirective } from '@core/editors/text.directive';

@Component({
  selector: 'app-attestation-download',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TextDirective],
  template: `
    @if (linkAttestation(); as link) {
      @if (isNativeApp) {
        <button type="button" [class]="class()" (click)="downloadAttestation()">
          <span [coreText]="wording()" markup></span>
        </button>
      } @else {
        <a target="_blank" rel="noopener" [class]="class()" [href]="link">
          <span [coreText]="wording()" markup></span>
        </a>
      }
    }
  `,
})
export class AttestationDownloadComponent extends DefaultAttestationDownloadComponent {}
