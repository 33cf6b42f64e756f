import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { toCents, toEuros } from '@core/programme/money';
import { formatEuros } from '@core/texts/async-currency.pipe';

/**
 * A price in the format of the page's language, from cents or euros: `<app-price [cents]="line.total" />`,
 * `<app-price [euros]="24.5" [oldEuros]="30" />`. The old price shows only if it is higher.
 */
@Component({
  selector: 'app-price',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  // A translated page would keep the old price: the browser's translator replaces the text that Angular updates.
  host: { translate: 'no' },
  template: `
    @if (price(); as text) {
      <span class="now">{{ text }}</span>
      @if (oldPrice(); as old) {
        &ngsp;<s
          ><span class="visually-hidden" translate="yes"
            >{{ 'ZELBO.price.old' | translate }}&ngsp;</span
          >{{ old }}</s
        >
      }
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      flex-wrap: wrap;
      gap: 0 0.5em;
      align-items: baseline;
      font-variant-numeric: tabular-nums;
      white-space: nowrap;
    }

    .now {
      font-weight: 700;
    }

    s {
      color: var(--color-ink-soft);
      font-size: 0.875em;
    }
  `,
})
export class PriceComponent {
  private readonly language = inject(TranslateService).currentLang;

  readonly cents = input<number | null>();
  readonly euros = input<number | string | null>();
  readonly oldCents = input<number | null>();
  readonly oldEuros = input<number | string | null>();

  private readonly amount = computed(() => this.cents() ?? toCents(this.euros()));
  private readonly oldAmount = computed(() => this.oldCents() ?? toCents(this.oldEuros()));

  protected readonly price = computed(() => this.write(this.amount()));
  protected readonly oldPrice = computed(() => {
    const amount = this.amount();
    const oldAmount = this.oldAmount();
    return amount !== null && oldAmount !== null && oldAmount > amount
      ? this.write(oldAmount)
      : null;
  });

  private write(cents: number | null): string | null {
    return cents === null ? null : formatEuros(toEuros(cents), this.language() ?? 'fr');
  }
}
