/*
 * Shows a number between two buttons that ask for one less or one more. The number belongs to the
 * parent: a click only emits the wanted value, and the display changes once the parent writes it
 * back.
 */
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
  styleUrl: './quantity.component.scss',
})
export class QuantityComponent {
  /** What is counted */
  readonly name = input.required<string>();
  readonly value = input.required<number>();
  readonly min = input(1);
  /**
   * No upper limit by default. With a max of 5, a value of 5 disables the plus button, and 4 emits
   * 5.
   */
  readonly max = input(Infinity);

  /**
   * The name must stay the input's name plus "Change", or the two-way binding breaks.
   */
  readonly valueChange = output<number>();
}
