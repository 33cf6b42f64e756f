import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Keeps what has this `name` among the favourites, or no longer: whoever hears `pressed` decides. */
@Component({
  selector: 'app-heart',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `
    <button
      type="button"
      [attr.aria-label]="'ZELBO.favourite' | translate: { name: name() }"
      [attr.aria-pressed]="isOn()"
      (click)="pressed.emit()"
    >
      <svg viewBox="0 0 24 24" aria-hidden="true">
        <path
          d="M12 20.3 4.6 13a4.8 4.8 0 0 1 0-6.8 4.8 4.8 0 0 1 6.8 0l.6.6.6-.6a4.8 4.8 0 0 1 6.8 0 4.8 4.8 0 0 1 0 6.8z"
        />
      </svg>
    </button>
  `,
  styleUrl: './heart.component.scss',
})
export class HeartComponent {
  readonly name = input.required<string>();
  readonly isOn = input.required<boolean>();

  readonly pressed = output();
}
