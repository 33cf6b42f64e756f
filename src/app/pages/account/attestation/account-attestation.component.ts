/*
 * Renders the attestation page of the account area. DefaultAccountAttestationComponent holds the
 * behaviour, and this class joins it to the app's own page frame, download component and store
 * locator.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultAccountAttestationComponent } from '@core/account/account-attestation.component';
import { TrackingDirective } from '@core/consent/tracking.directive';
import { TextDirective } from '@core/editors/text.directive';
import { IfLangIsDirective } from '@core/screens/view-rules/language-rules';
import { AccountAreaComponent } from '../../../shared/account/area/account-area.component';
import { MakeAWishStoreLocatorComponent } from '../../../shared/account/make-a-wish-store-locator/make-a-wish-store-locator.component';
import { AttestationDownloadComponent } from '../../../shared/attestation/attestation-download.component';

/**
 * Behaviour shared with other subclasses belongs in the base class; an override here affects this
 * page alone. Template bindings can reach the base's protected members but not its private ones.
 */
@Component({
  selector: 'app-account-attestation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountAreaComponent,
    AttestationDownloadComponent,
    IfLangIsDirective,
    MakeAWishStoreLocatorComponent,
    TextDirective,
    TrackingDirective,
  ],
  templateUrl: './account-attestation.component.html',
  styleUrl: './account-attestation.component.scss',
})
export class AccountAttestationComponent extends DefaultAccountAttestationComponent {}
