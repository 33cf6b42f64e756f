/*
 * Puts this app's markup and styles on the inherited opt-in dialog. The class body is empty, so
 * state and handlers come from DefaultOptInModalComponent, and the template binds to that class's
 * public and protected members.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultOptInModalComponent } from '@core/opt-ins/opt-in-modal.component';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { DefaultTextFieldComponent } from '@core/forms/fields/text-field.component';
import { FormErrorsComponent } from '../../shared/forms/errors/form-errors.component';
import { DialogHeadComponent } from '../../shared/dialog-head/dialog-head.component';

/**
 * A component, directive or pipe used in the template has to be listed in imports, as nothing is
 * inherited from the base class's own metadata.
 */
@Component({
  selector: 'app-opt-in-modal',
  imports: [
    DialogHeadComponent,
    FormErrorsComponent,
    IconComponent,
    MatDialogTitle,
    ReactiveFormsModule,
    DefaultTextFieldComponent,
    TextDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './opt-in-modal.component.html',
  styleUrl: './opt-in-modal.component.scss',
})
export class OptInModalComponent extends DefaultOptInModalComponent {}
