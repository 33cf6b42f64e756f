/*
 * Draws numbered steps and derives the look of each from its index compared with current(). Steps
 * before it are done, and the step at that index is marked for screen readers.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';

/**
 * A step without a link stays plain text even when it is done.
 */
export interface Step {
  /** The key of its name */
  readonly key: string;
  /** Where the way back to a step that is done leads */
  readonly link?: string;
}

/** The way through a checkout: `<app-steps [steps]="steps" [current]="1" />`, counted from 0. */
@Component({
  selector: 'app-steps',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, PageLinkDirective, TextDirective],
  template: `
    <ol>
      @for (step of steps(); track $index) {
        <li
          [class.is-done]="$index < current()"
          [attr.aria-current]="$index === current() ? 'step' : null"
        >
          <span class="sign">
            @if ($index < current()) {
              <core-icon name="check" />
            } @else {
              {{ $index + 1 }}
            }
          </span>
          @if (step.link && $index < current()) {
            <a [routerLink]="step.link" [coreText]="step.key"></a>
          } @else {
            <span [coreText]="step.key"></span>
          }
        </li>
      }
    </ol>
  `,
  styleUrl: './steps.component.scss',
})
export class StepsComponent {
  readonly steps = input.required<readonly Step[]>();
  /**
   * With three steps and a value of 1, the first gets a check and may link back, the second shows
   * 2 and the third 3. A value of 3 marks all three as done.
   */
  readonly current = input.required<number>();
}
