import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultFormErrorsComponent } from '@core/forms/form-errors.component';
import { DefaultTextFieldComponent } from '@core/forms/fields/text-field.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { DefaultCardRenewModalComponent } from '@core/session/card-renewal/card-renew-modal.component';
import { IconComponent } from '@core/screens/icon.component';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';

@Component({
  selector: 'app-card-renew-modal',
  imports: [
    DefaultFormErrorsComponent,
    DefaultTextFieldComponent,
    IconComponent,
    MatDialogTitle,
    PageLinkDirective,
    ReactiveFormsModule,
    SubmitDirective,
    TakesFocusDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './card-renew-modal.component.html',
  styleUrl: './card-renew-modal.component.scss',
})
export class CardRenewModalComponent extends DefaultCardRenewModalComponent {}
