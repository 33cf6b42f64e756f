import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import type { PlacePrediction } from '@core/registration/google-autocomplete.service';
import { IconComponent } from '@core/screens/icon.component';

/** The places that fit what is being typed, below its field. The field keeps the focus meanwhile. */
@Component({
  selector: 'app-place-predictions',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, TextDirective],
  host: { role: 'listbox', '[id]': 'listId()', '(mousedown)': '$event.preventDefault()' },
  templateUrl: './place-predictions.component.html',
  styleUrl: './place-predictions.component.scss',
})
export class PlacePredictionsComponent {
  /** Also the beginning of the ids of the rows. */
  readonly listId = input.required<string>();
  readonly isLoading = input(false);
  readonly predictions = input<readonly PlacePrediction[] | null>(null);
  readonly active = input(-1);
  readonly chosen = output<PlacePrediction>();

  /** The name of a place around the part that was typed. */
  protected partsOf({ structured_formatting: name }: PlacePrediction): [string, string, string] {
    const { offset = 0, length = 0 } = name.main_text_matched_substrings?.[0] ?? {};
    const end = offset + length;
    const text = name.main_text;
    return [text.slice(0, offset), text.slice(offset, end), text.slice(end)];
  }

  /** What tells it from others of that name */
  protected detailOf({ structured_formatting: { secondary_text } }: PlacePrediction): string {
    return secondary_text ? `, ${secondary_text}` : '';
  }
}
