import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { PictureComponent } from '../picture/picture.component';

/** Replaces an empty list. The content says what to do next. */
@Component({
  selector: 'app-empty',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PictureComponent, TextDirective],
  template: `
    <app-picture [src]="null" />
    <p class="title" [coreText]="heading()"></p>
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      max-width: 30rem;
      margin-inline: auto;
      padding: var(--space-6) var(--space-4);
      text-align: center;
    }

    app-picture {
      width: 6rem;
      margin-bottom: var(--space-4);
      border-radius: var(--radius-full);
      aspect-ratio: 1;
    }

    .title {
      margin-bottom: var(--space-2);
      font: 700 var(--text-lg) / 1.25 var(--font-title);
      text-wrap: balance;
    }
  `,
})
export class EmptyComponent {
  /** Text key */
  readonly heading = input.required<string>();
}
