import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  Injector,
  runInInjectionContext,
} from '@angular/core';
import { FormArray, FormControl, FormGroup } from '@angular/forms';
import { catchError, map, NEVER, of, switchMap, tap, throwError, type Observable } from 'rxjs';
import { isVerdict } from '../api/api-answer';
import { FailureText } from '../api/failure-text';
import type { ProductPersonalization, TicketPersonalization } from '../cart/checkout.model';
import { DraftService } from '../device/draft.service';
import { checkViewWith } from '../forms/fields/control-changes';
import { pageRecord } from '../screens/page-record';
import { CheckoutStep } from './checkout-step';
import { refusedByField } from './refused-fields';
import { isHeldBy, TicketForm, type TypedHolder } from './ticket-form';

/** Input for one ticket that is not saved, with the ids of its line and of its holder */
interface UnsavedTicket {
  line: number;
  id: number | null;
  holder: TypedHolder;
}

/** Years ahead for which a ticket's first day can be chosen */
const YEARS_AHEAD = 2;

const yearsFrom = (last: number, first: number): string[] =>
  Array.from({ length: last - first + 1 }, (_, index) => String(last - index));

/** Names the holders of the main cart's tickets. Carts without such tickets skip this step. */
@Component({
  selector: 'core-cart-personalization',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCartPersonalizationComponent extends CheckoutStep {
  private readonly injector = inject(Injector);
  private readonly texts = inject(FailureText);

  /** The record has one form per ticket, in the order of the cart's lines. */
  protected readonly page;
  protected readonly personalizationsForm = computed(
    () => new FormArray((this.page.record() ?? []).map(({ form }) => form)),
  );
  protected readonly isSubmitting = computed(() =>
    (this.page.record() ?? []).some(({ sending }) => sending.busy()),
  );

  private readonly unsaved = new FormControl<UnsavedTicket[]>([], { nonNullable: true });

  private readonly thisYear = new Date().getFullYear();
  protected readonly birthdateAvailableYears = yearsFrom(this.thisYear, 1900);
  protected readonly sessionStartAvailableYears = yearsFrom(
    this.thisYear + YEARS_AHEAD,
    this.thisYear,
  );

  constructor() {
    super();
    inject(DraftService).follow('ticket holders', new FormGroup({ unsaved: this.unsaved }));
    const arrival = this.router.currentNavigation() ?? this.router.lastSuccessfulNavigation();
    const isBack = arrival?.trigger === 'popstate';
    this.page = pageRecord({
      address$: of(null),
      load: () =>
        this.carts.getProductsPersonalization().pipe(
          map((lines) => this.formsOf(lines)),
          tap((tickets) => this.fillIn(tickets)),
          switchMap((forms) => (forms.length ? of(forms) : this.passOn(isBack))),
        ),
    });
    checkViewWith(this.personalizationsForm);
  }

  protected isAllPersonalizationFormsSubmitted(): boolean {
    return !!this.page.record()?.every(({ isSaved }) => isSaved);
  }

  protected onSubmitPersonalizationButtonClicked(ticket: TicketForm): void {
    if (this.isSubmitting()) return;
    const { form, holder } = ticket;
    void ticket.sending.send(form, () => this.saveHolder(ticket), {
      ...refusedByField(form, 'showCustomErrorMessage', this.texts, (name) => ticket.asksFor(name)),
      done: (saved) => {
        ticket.keep(holder, saved.id ?? ticket.id());
        this.keepUnsaved(this.page.record() ?? []);
        // The form stays open if it was changed while it was being saved.
        ticket.isFolded.set(ticket.isSaved);
      },
    });
  }

  /**
   * If the answer to an earlier try was lost, the API has a holder that no form knows. It is changed: another one
   * would take the place of the next ticket.
   */
  private saveHolder(ticket: TicketForm): Observable<TicketPersonalization> {
    const { holder, line } = ticket;
    const send = (id: number) => this.carts.saveProductPersonalization(line.id, { id, ...holder });
    const id = ticket.id();
    if (id !== null) return send(id);
    const changeOr = (otherwise$: Observable<TicketPersonalization>) =>
      this.findLost(ticket).pipe(switchMap((lost) => (lost ? send(lost) : otherwise$)));
    return changeOr(
      this.carts.saveProductPersonalization(line.id, holder).pipe(
        catchError((failure: unknown) => {
          const failed$ = throwError(() => failure);
          return isVerdict(failure) ? failed$ : changeOr(failed$);
        }),
      ),
    );
  }

  private findLost({ form, line }: TicketForm): Observable<number | null | undefined> {
    const typed = form.getRawValue();
    const known = (this.page.record() ?? []).map(({ id }) => id());
    return this.carts.getProductsPersonalization().pipe(
      map((lines) => {
        const saved = lines.find(({ id }) => id === line.id)?.personalizations ?? [];
        const lost = saved.filter(({ id }) => id && !known.includes(id));
        // Without a free ticket, one of them has to be this one.
        const isFull = saved.every(({ id }) => id);
        return (lost.find((one) => isHeldBy(one, typed)) ?? (isFull ? lost[0] : null))?.id;
      }),
    );
  }

  /** Fills in what was typed on an earlier visit. The unsaved tickets of a line are interchangeable. */
  private fillIn(tickets: readonly TicketForm[]): void {
    const free = [...tickets];
    for (const { line, id, holder } of this.unsaved.value) {
      const ofLine = tickets.filter((ticket) => ticket.line.id === line);
      // Saved after all: the member left before the answer, or it was lost.
      if (id === null && ofLine.some((one) => one.id() && isHeldBy(one.ticket, holder))) continue;
      const place = free.findIndex((one) => one.line.id === line && one.id() === id);
      if (place >= 0) free.splice(place, 1)[0].form.patchValue(holder);
    }
    for (const { form } of tickets) form.valueChanges.subscribe(() => this.keepUnsaved(tickets));
  }

  private keepUnsaved(tickets: readonly TicketForm[]): void {
    this.unsaved.setValue(
      tickets
        .filter(({ isSaved }) => !isSaved)
        .map(({ form, id, line }) => ({ line: line.id, id: id(), holder: form.getRawValue() })),
    );
  }

  private formsOf(lines: readonly ProductPersonalization[]): TicketForm[] {
    return runInInjectionContext(this.injector, () =>
      lines.flatMap((line) => line.personalizations.map((one) => new TicketForm(line, one))),
    );
  }

  /** No holders needed: go to the next step, or to the previous one after the browser's "back". */
  private passOn(isBack: boolean) {
    const step = isBack ? 'detail' : 'delivery';
    void this.router.navigateByUrl(`/quvo-cart/${step}`, { replaceUrl: true });
    return NEVER;
  }
}
