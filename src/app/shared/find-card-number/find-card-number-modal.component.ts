/*
 * Gives the card number dialog its own template and styles and makes the Material title and close
 * directives available to that template; state and actions are inherited from
 * `DefaultFindCardNumberModalComponent`, since the class adds nothing.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogClose, MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultFindCardNumberModalComponent } from '@core/registration/find-card-number-modal.component';
import { IconComponent } from '@core/screens/icon.component';

@Component({
  selector: 'app-find-card-number-modal',
  imports: [IconComponent, MatDialogClose, MatDialogTitle, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './find-card-number-modal.component.html',
  styleUrl: './find-card-number-modal.component.scss',
})
export class FindCardNumberModalComponent extends DefaultFindCardNumberModalComponent {}
