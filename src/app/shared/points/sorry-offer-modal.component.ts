/*
 * Shows a title, the points balance if it is known, and a button that closes the dialog. The
 * balance comes from the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogClose, MatDialogTitle } from '@angular/material/dialog';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultRewardPointOfferSorryModalComponent } from '@core/partners/offers/points/reward-point-offer-sorry-modal.component';

@Component({
  selector: 'app-sorry-offer-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatDialogClose, MatDialogTitle, TextDirective],
  template: `
    <h2
      mat-dialog-title
      cdkFocusInitial
      tabindex="-1"
      coreText="ZELBO.reward-point.sorry.title"
    ></h2>
    @if (points(); as balance) {
      <p coreText="ZELBO.reward-point.sorry.text" [params]="{ points: balance.value }"></p>
    }
    <button type="button" class="btn btn-primary btn-block" mat-dialog-close>
      <span coreText="ZELBO.close"></span>
    </button>
  `,
  styleUrl: './points-modal.scss',
})
export class SorryOfferModalComponent extends DefaultRewardPointOfferSorryModalComponent {}
