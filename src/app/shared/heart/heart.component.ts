/*
 * Shows a heart, a busy mark or a warning by `state`, and reports presses without changing
 * anything itself. The pressed look therefore follows only when the host passes a new `isOn`.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@core/screens/icon.component';

/** Toggle button for a favourite. The host handles `pressed` and sets `isOn` and `state`. */
@Component({
  selector: 'app-heart',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      [attr.aria-label]="'ZELBO.favourite' | translate: { name: name() }"
      [attr.aria-pressed]="isOn()"
      [attr.aria-busy]="state() === 'busy'"
      [attr.aria-disabled]="state() !== 'ready'"
      (click)="press()"
    >
      @switch (state()) {
        @case ('ready') {
          <svg viewBox="0 0 24 24" aria-hidden="true">
            <path
              d="M12 20.3 4.6 13a4.8 4.8 0 0 1 0-6.8 4.8 4.8 0 0 1 6.8 0l.6.6.6-.6a4.8 4.8 0 0 1 6.8 0 4.8 4.8 0 0 1 0 6.8z"
            />
          </svg>
        }
        @case ('busy') {
          <span class="busy"></span>
        }
        @case ('failed') {
          <core-icon name="triangle-exclamation" />
        }
      }
    </button>
  `,
  styleUrl: './heart.component.scss',
})
export class HeartComponent {
  readonly name = input.required<string>();
  readonly isOn = input.required<boolean>();
  /**
   * With `failed`, presses are ignored just as with `busy`, so the host must go back to `ready`
   * before the user can try again.
   */
  readonly state = input<'ready' | 'busy' | 'failed'>('ready');

  readonly pressed = output();

  /**
   * The button carries `aria-disabled`, not `disabled`, so it keeps its focus and still receives
   * clicks. This check is what stops a second press while the first one is under way.
   */
  protected press(): void {
    if (this.state() === 'ready') this.pressed.emit();
  }
}
