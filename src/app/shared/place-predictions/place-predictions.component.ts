import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import type { PlacePrediction } from '@core/registration/google-autocomplete.service';
import { IconComponent } from '@core/screens/icon.component';

/** Suggestions below an address field, which keeps the focus */
@Component({
  selector: 'app-place-predictions',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, TextDirective],
  host: { role: 'listbox', '[id]': 'listId()', '(mousedown)': '$event.preventDefault()' },
  templateUrl: './place-predictions.component.html',
  styleUrl: './place-predictions.component.scss',
})
export class PlacePredictionsComponent {
  /** Also the prefix of the rows' ids */
  readonly listId = input.required<string>();
  readonly isLoading = input(false);
  readonly predictions = input<readonly PlacePrediction[] | null>(null);
  readonly active = input(-1);
  readonly chosen = output<PlacePrediction>();

  /** Splits the name around the typed part. */
  protected partsOf({ structured_formatting: name }: PlacePrediction): [string, string, string] {
    const { offset = 0, length = 0 } = name.main_text_matched_substrings?.[0] ?? {};
    const end = offset + length;
    const text = name.main_text;
    return [text.slice(0, offset), text.slice(offset, end), text.slice(end)];
  }

  /** The second line, which distinguishes places with the same name */
  protected detailOf({ structured_formatting: { secondary_text } }: PlacePrediction): string {
    return secondary_text ? `, ${secondary_text}` : '';
  }
}
