/*
 * Turns a percentage into the markup of an offer label, or into a gift label if there is no
 * positive percentage or no programme definition yet. An undefined value gives undefined, so
 * nothing is claimed about it.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { SettingsService } from '../../programme/settings.service';

const GIFT = '<span class="offer gift">Remise</span>';

/**
 * Markup for a percentage, with the programme's prefix: `<div [innerHTML]="25 | offer"></div>`. The class
 * "offer-30" stands for 25 to 34 %.
 */
@Pipe({ name: 'offer' })
export class OfferPipe implements PipeTransform {
  private readonly definition = inject(SettingsService).definition;

  transform(value: number | string | null | undefined): string | undefined {
    if (value === undefined) return undefined;
    const definition = this.definition();
    // Written as a negation so that texts like "much" are caught too: they become NaN, which fails
    // every comparison. Null becomes 0.
    if (!(Number(value) > 0) || !definition) return GIFT;
    const app = definition.webSettings.cms?.app as
      { offers?: { offer_prefix?: string } } | undefined;
    const prefix = `<span class="until">${app?.offers?.offer_prefix ?? ''}</span>`;
    // Rounds to the nearest ten, halves upwards: 34 gives 39 / 10, so 30, and 35 gives 40.
    const tens = Math.floor((Number(value) + 5) / 10) * 10;
    return `<span class="offer offer-${tens}">${prefix}  <strong class="offer-value">-${value}%</strong></span>`;
  }
}
