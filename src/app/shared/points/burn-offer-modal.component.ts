/*
 * Gives the dialog for burning points on an offer its template and styles, while all its behaviour
 * comes from the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogClose, MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultRewardPointOfferBurnModalComponent } from '@core/partners/offers/points/reward-point-offer-burn-modal.component';
import { IconComponent } from '@core/screens/icon.component';

/**
 * The stylesheet is shared with the cart dialogs and the sorry dialog for offers, so a change to
 * it shows there too.
 */
@Component({
  selector: 'app-burn-offer-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, MatDialogClose, MatDialogTitle, TextDirective, TranslatePipe],
  templateUrl: './burn-offer-modal.component.html',
  styleUrl: './points-modal.scss',
})
export class BurnOfferModalComponent extends DefaultRewardPointOfferBurnModalComponent {}
