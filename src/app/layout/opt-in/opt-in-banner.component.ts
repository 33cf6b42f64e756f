/*
 * Gives the inherited opt-in banner this site's template, with its own switch and error messages
 * beside the shared text field. The form and its logic come from the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultOptInBannerComponent } from '@core/opt-ins/opt-in-banner.component';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { DefaultTextFieldComponent } from '@core/forms/fields/text-field.component';
import { FormErrorsComponent } from '../../shared/forms/errors/form-errors.component';
import { OptInSwitchComponent } from './opt-in-switch.component';

/**
 * The host element takes its CSS class from `kind()`, so the stylesheet can tell the kinds of
 * banner apart without a wrapper element.
 */
@Component({
  selector: 'app-opt-in-banner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FormErrorsComponent,
    IconComponent,
    OptInSwitchComponent,
    ReactiveFormsModule,
    DefaultTextFieldComponent,
    TextDirective,
    TranslatePipe,
  ],
  host: { '[class]': 'kind()' },
  templateUrl: './opt-in-banner.component.html',
  styleUrl: './opt-in-banner.component.scss',
})
export class OptInBannerComponent extends DefaultOptInBannerComponent {}
