import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** How many, by one more or one less: `<app-quantity [name]="article.name" [(value)]="count" />`. */
@Component({
  selector: 'app-quantity',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  host: { role: 'group', '[attr.aria-label]': 'name()' },
  template: `
    <button
      type="button"
      [attr.aria-label]="'ZELBO.quantity.less' | translate"
      [disabled]="value() <= min()"
      (click)="valueChange.emit(value() - 1)"
    >
      −
    </button>
    <output>{{ value() }}</output>
    <button
      type="button"
      [attr.aria-label]="'ZELBO.quantity.more' | translate"
      [disabled]="value() >= max()"
      (click)="valueChange.emit(value() + 1)"
    >
      +
    </button>
  `,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      border: 1.5px solid var(--color-line-strong);
      border-radius: var(--radius-full);
      background: var(--color-surface);
    }

    button {
      width: 2.75rem;
      height: 2.75rem;
      padding: 0;
      border: 0;
      border-radius: var(--radius-full);
      background: none;
      color: var(--color-brand);
      font-size: 1.375rem;
      line-height: 1;
    }

    button:hover:enabled {
      background: var(--color-brand-soft);
    }

    button:disabled {
      color: var(--color-line-strong);
      cursor: not-allowed;
    }

    output {
      min-width: 2ch;
      font-weight: 650;
      font-variant-numeric: tabular-nums;
      text-align: center;
    }
  `,
})
export class QuantityComponent {
  /** What is counted */
  readonly name = input.required<string>();
  readonly value = input.required<number>();
  readonly min = input(1);
  readonly max = input(Infinity);

  readonly valueChange = output<number>();
}
