import { ChangeDetectionStrategy, Component } from '@angular/core';

// Placeholders for clients that confirm an update on a page. This client shows an alert.

@Component({
  selector: 'core-account-information-update-confirmation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<p>information-update-confirmation works!</p>',
})
export class DefaultAccountInformationUpdateConfirmationComponent {}

@Component({
  selector: 'core-account-password-update-confirmation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<p>password-update-confirmation works!</p>',
})
export class DefaultAccountPasswordUpdateConfirmationComponent {}
