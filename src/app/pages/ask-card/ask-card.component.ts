/*
 * Shows the card request form on top of the inherited registration logic, and adds the options for
 * two choices: civility and kind of card. Each option pairs a fixed number with a translated
 * label. The labels pass from the translation service through `words` into computed lists, so they
 * change with the language while the numbers stay the same.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DefaultGprdTextInfoComponent } from '@core/consent/gprd-text-info.component';
import { TextDirective } from '@core/editors/text.directive';
import { FormErrorComponent } from '@core/forms/form-error.component';
import { OInputComponent } from '@core/forms/o-input.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { DefaultAskCardComponent } from '@core/registration/ask-card/ask-card.component';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';
import { FormErrorsComponent } from '../../shared/forms/errors/form-errors.component';
import { DateFieldComponent } from '../../shared/forms/birthday/date-field.component';
import { AddressFieldComponent } from './address-field.component';
import { WaitingFieldsComponent } from '../../shared/states/waiting-fields.component';

@Component({
  selector: 'app-ask-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddressFieldComponent,
    DateFieldComponent,
    DefaultGprdTextInfoComponent,
    FormErrorComponent,
    FormErrorsComponent,
    OInputComponent,
    ReactiveFormsModule,
    PageLinkDirective,
    SubmitDirective,
    TakesFocusDirective,
    TextDirective,
    TranslatePipe,
    WaitingFieldsComponent,
  ],
  templateUrl: './ask-card.component.html',
  styleUrl: './ask-card.component.scss',
})
export class AskCardComponent extends DefaultAskCardComponent {
  /**
   * Must stay above `words`: field initialisers run in order, and `words` uses this service at
   * once.
   */
  private readonly translations = inject(TranslateService);
  /**
   * Holds functions that give the current text, not the texts themselves. Calling them here would
   * fix the labels in the language of the moment the page was created.
   */
  private readonly words = {
    female: this.translations.translate('ZELBO.ask_card.form.civility.female'),
    male: this.translations.translate('ZELBO.ask_card.form.civility.male'),
    digital: this.translations.translate('ZELBO.ask_card.form.ask_physical_card.digital'),
    physical: this.translations.translate('ZELBO.ask_card.form.ask_physical_card.physical'),
  };

  /**
   * The order is that of display and differs from the numeric one: 2 comes before 1. Reorder
   * freely, but keep each number with its label.
   */
  protected readonly civilities = computed(() => [
    { value: 2, label: this.words.female() },
    { value: 1, label: this.words.male() },
  ]);
  /**
   * Here 0 is a real choice (digital), so a truthiness test would wrongly treat it as nothing
   * chosen.
   */
  protected readonly kinds = computed(() => [
    { value: 0, label: this.words.digital() },
    { value: 1, label: this.words.physical() },
  ]);
}
