import { ChangeDetectionStrategy, Component } from '@angular/core';

// A client that wants a page of its own after an update replaces these. Ours says it with an alert.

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
