import {
  ChangeDetectionStrategy,
  Component,
  effect,
  type ElementRef,
  viewChild,
} from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultFormErrorsComponent } from '@core/forms/form-errors.component';
import { DefaultTextFieldComponent } from '@core/forms/text-field.component';
import { DefaultCardRenewModalComponent } from '@core/session/card-renew-modal.component';
import { IconComponent } from '@core/shell/icon.component';

@Component({
  selector: 'app-card-renew-modal',
  imports: [
    DefaultFormErrorsComponent,
    DefaultTextFieldComponent,
    IconComponent,
    MatDialogTitle,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './card-renew-modal.component.html',
  styleUrl: './card-renew-modal.component.scss',
})
export class CardRenewModalComponent extends DefaultCardRenewModalComponent {
  private readonly accessButton = viewChild<ElementRef<HTMLElement>>('access');

  constructor() {
    super();
    // The form is gone, and the focus with it: the way on has both the focus and the good news.
    effect(() => this.accessButton()?.nativeElement.focus());
  }
}
