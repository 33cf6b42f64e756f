/*
 * Draws the catalogue filter with rows from FilterRowComponent, while selection and state come
 * from DefaultPartnerFilterComponent. The inherited `isOpened` puts the class `is-dialog` on the
 * host, which lets the styles tell the dialog from the page.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultPartnerFilterComponent } from '@core/partners/catalogue/partner-filter.component';
import { IconComponent } from '@core/screens/icon.component';
import { RemoveFirstPTagPipe } from '@core/texts/text.pipes';
import { FilterRowComponent } from './filter-row.component';

/** Beside the results from 992 px, otherwise a button that opens the dialog. */
@Component({
  selector: 'app-partner-filter',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FilterRowComponent,
    IconComponent,
    NgTemplateOutlet,
    RemoveFirstPTagPipe,
    TextDirective,
  ],
  host: { '[class.is-dialog]': 'isOpened()' },
  templateUrl: './partner-filter.component.html',
  styleUrl: './partner-filter.component.scss',
})
export class PartnerFilterComponent extends DefaultPartnerFilterComponent {
  /**
   * The empty body replaces the inherited method; removing this override would bring the inherited
   * behaviour back.
   */
  protected override getCatalogCount(): void {
    // This filter shows no counts.
  }
}
