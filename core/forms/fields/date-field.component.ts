/*
 * Edits a date through three lists whose choices live in the `parts` signal, apart from the form's
 * value. `writeValue` splits the form's text into parts by the input format; `choose` changes one
 * part, and `checkValue` then writes the whole date in the output format, or null. The lists are
 * computed from the parts, so a new month or year also changes the days on offer. A validator
 * reports a half-filled date, which the value alone could not show.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
} from '@angular/core';
import type { ValidatorFn } from '@angular/forms';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { selectSelectedLang } from '../../languages/lang.selectors';
import { BoxStateDirective, type BoxState } from './box-state.directive';
import { FieldControl, textOf } from './field-control';
import { UserInformationService } from '../user-information.service';

/** Contains "DD", "MM" and "YYYY", such as "DD/MM/YYYY" */
export type DatePattern = string;

type Part = 'day' | 'month' | 'year';

/** The selected parts as the pattern writes them */
type Parts = Partial<Record<Part, string>>;

/**
 * The length of a token is also the number of characters that `readDate` takes for the part.
 */
const TOKENS: Record<Part, string> = { day: 'DD', month: 'MM', year: 'YYYY' };
const PARTS = Object.keys(TOKENS) as Part[];
/** First entry of each list */
const PLACEHOLDERS: Record<string, Record<Part, string>> = {
  fr: { day: 'jj', month: 'mm', year: 'aaaa' },
  nl: { day: 'dd', month: 'mm', year: 'jjjj' },
};

/**
 * Two-digit texts from 01, as the pattern writes them: `numbers(3)` gives 01, 02 and 03.
 */
const numbers = (last: number) =>
  Array.from({ length: last }, (_, index) => String(index + 1).padStart(2, '0'));

/** A date in three select boxes. Its value is null until the parts make a valid date. */
@Component({
  selector: 'core-forms-date-field',
  imports: [BoxStateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './date-field.component.html',
})
export class DefaultDateFieldComponent extends FieldControl {
  private readonly store = inject(Store);
  private readonly language = this.store.selectSignal(selectSelectedLang);

  readonly dayPlaceholder = input<string>();
  readonly monthPlaceholder = input<string>();
  readonly yearPlaceholder = input<string>();
  /**
   * Reads the values that the form writes; `outputFormat` shapes the ones it gets back. If they
   * differ, a date does not return in the form in which it came.
   */
  readonly inputFormat = input<DatePattern>('DD/MM/YYYY');
  readonly outputFormat = input<DatePattern>('DD/MM/YYYY');
  /** In display order */
  readonly availableYears = input<readonly string[]>([]);
  readonly disabled = this.disabledByForm.asReadonly();
  /** Key of the label above the lists */
  protected readonly labelKey: string | null = null;

  private readonly parts = signal<Parts>({});
  /** An incomplete date is null, which optional fields would accept. */
  private readonly checkParts: ValidatorFn = () => {
    // A day alone counts 1 of 3 and is an error. None at all passes, which leaves an empty field
    // to the control's other validators.
    const chosen = PARTS.filter((part) => this.parts()[part]).length;
    return chosen === 0 || chosen === PARTS.length ? null : { required: true };
  };
  /** Whether the form's value is a date of this field */
  private isHeld = false;

  /**
   * The length of the month is known once both month and year are chosen; until then all 31 days
   * are offered.
   */
  readonly availableDays = computed(() => {
    const { month, year } = this.parts();
    return numbers(
      month && year
        ? UserInformationService.getMaxDayForMonthAndYear(Number(month), Number(year))
        : 31,
    );
  });
  readonly availableMonths = computed(() => {
    const code = this.language()?.code;
    const names = new Intl.DateTimeFormat(code, { month: 'long' });
    // Dates on the first of each month give the names. Without a language the list stays empty.
    return code
      ? numbers(12).map((value, index) => ({ value, label: names.format(new Date(2000, index)) }))
      : [];
  });

  /**
   * Recomputed with each choice. The new `state` objects make the boxes select the stored part
   * again, even where the browser shows another one.
   */
  protected readonly lists = computed(() => {
    const code = this.language()?.code ?? 'fr';
    // The names of the parts double as `Intl` field codes, so they cannot be renamed freely.
    const names = new Intl.DisplayNames(code, { type: 'dateTimeField' });
    // A language without an entry here needs all three placeholder inputs.
    const placeholders = PLACEHOLDERS[code];
    const plain = (value: string) => ({ value, label: value });
    return [
      {
        part: 'day' as const,
        placeholder: this.dayPlaceholder() ?? placeholders.day,
        entries: this.availableDays().map(plain),
      },
      {
        part: 'month' as const,
        placeholder: this.monthPlaceholder() ?? placeholders.month,
        entries: this.availableMonths(),
      },
      {
        part: 'year' as const,
        placeholder: this.yearPlaceholder() ?? placeholders.year,
        entries: this.availableYears().map(plain),
      },
    ].map(({ part, placeholder, entries }) => {
      // A part without a choice matches the empty value of the placeholder, which is then
      // selected.
      const chosen = this.parts()[part] ?? '';
      return {
        part,
        name: names.of(part),
        entries: [{ value: '', label: placeholder }, ...entries].map((entry) => ({
          ...entry,
          state: { selected: entry.value === chosen } satisfies BoxState,
        })),
      };
    });
  });

  constructor() {
    super();
    effect((onCleanup) => {
      const control = this.control();
      // Adding and removing go by reference, so both need the same function. The clean-up keeps it
      // from staying on a control that the field no longer serves.
      control?.addValidators(this.checkParts);
      onCleanup(() => control?.removeValidators(this.checkParts));
    });
  }

  override writeValue(value: unknown): void {
    super.writeValue(value);
    // A text that does not fit the format empties all three lists, but the form keeps its value.
    const parts = readDate(textOf(value), this.inputFormat());
    this.isHeld = Boolean(parts);
    this.parts.set(parts ?? {});
  }

  /** The field counts as touched once the focus has left all three lists. */
  protected onFocusOut({ currentTarget, relatedTarget }: FocusEvent): void {
    // `relatedTarget` is null when the focus goes to nothing on the page, which counts as outside.
    const isInside = (currentTarget as Node).contains(relatedTarget as Node | null);
    if (!isInside) this.registeredOnTouched?.();
  }

  protected choose(part: Part, event: Event): void {
    // The placeholder's empty value becomes undefined: not chosen.
    const value = (event.target as HTMLSelectElement).value || undefined;
    this.parts.update((parts) => ({ ...parts, [part]: value }));
    this.checkValue();
  }

  /** Updates the form's value from the three parts. */
  checkValue(): void {
    this.registeredOnTouched?.();
    const { day, month, year } = this.parts();
    // The days already follow the new month and year. After 31/03/2021, choosing 02 leaves no 31
    // in the list, so the day is cleared and the other two parts stay.
    const isReal = !day || this.availableDays().includes(day);
    if (!isReal) this.parts.update((parts) => ({ ...parts, day: undefined }));

    const date =
      day && month && year && isReal ? writeDate({ day, month, year }, this.outputFormat()) : null;
    // The form hears of a new date, of the loss of one it held, and of a cleared day. Otherwise
    // its value stays, but `checkParts` depends on the parts, so validation has to run again by
    // hand.
    if (date || this.isHeld || !isReal) this.registeredOnChanged?.(date);
    else this.control()?.updateValueAndValidity();
    // Remembers whether the next incomplete choice has a date to take back.
    this.isHeld = date !== null;
  }
}

/**
 * Cuts each part out at its token's position: in 05/03/2021 the month is at 3 to 5, "03". Writing
 * the parts back must give the same text, which rejects other separators and anything after the
 * date. It does not check that the day exists in the month.
 */
function readDate(text: string, pattern: DatePattern): Required<Parts> | null {
  const read = (part: Part) => {
    const start = pattern.indexOf(TOKENS[part]);
    return text.slice(start, start + TOKENS[part].length);
  };
  const parts = { day: read('day'), month: read('month'), year: read('year') };
  return PARTS.every((part) => /^\d+$/.test(parts[part])) && writeDate(parts, pattern) === text
    ? parts
    : null;
}

function writeDate(parts: Required<Parts>, pattern: DatePattern): string {
  // Replaces the first occurrence of each token. The parts are digits, so an inserted one cannot
  // be taken for a later token.
  return PARTS.reduce((text, part) => text.replace(TOKENS[part], parts[part]), pattern);
}
