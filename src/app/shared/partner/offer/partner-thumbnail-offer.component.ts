/*
 * Supplies the template and styles for an offer on a partner tile; its data and logic are
 * inherited from DefaultPartnerThumbnailOfferComponent.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultPartnerThumbnailOfferComponent } from '@core/partners/tiles/partner-thumbnail-offer.component';
import { IconComponent } from '@core/screens/icon.component';
import { AsyncCurrencyPipe } from '@core/texts/async-currency.pipe';
import { TagComponent } from '../tag/tag.component';

/**
 * The selector orders its words differently from the class: templates must write
 * `app-thumbnail-partner-offer`. TagComponent is imported so that the template can use `app-tag`.
 */
@Component({
  selector: 'app-thumbnail-partner-offer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AsyncCurrencyPipe,
    AsyncPipe,
    IconComponent,
    TextDirective,
    TagComponent,
    TranslatePipe,
  ],
  templateUrl: './partner-thumbnail-offer.component.html',
  styleUrl: './partner-thumbnail-offer.component.scss',
})
export class PartnerThumbnailOfferComponent extends DefaultPartnerThumbnailOfferComponent {}
