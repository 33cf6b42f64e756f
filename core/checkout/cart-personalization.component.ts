import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  Injector,
  runInInjectionContext,
} from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { FormArray } from '@angular/forms';
import {
  distinctUntilChanged,
  filter,
  map,
  NEVER,
  of,
  switchMap,
  tap,
  type Observable,
} from 'rxjs';
import { isVerdict } from '../api/api-answer';
import { FailureText } from '../api/failure-text';
import type { ProductPersonalization, TicketPersonalization } from '../cart/checkout.model';
import { DraftService } from '../device/draft.service';
import { checkViewWith } from '../forms/fields/control-changes';
import { pageRecord, type PageRecord } from '../screens/page-record';
import { Additions } from './additions';
import { CheckoutStep } from './checkout-step';
import { refusedByField } from './refused-fields';
import { TicketForm } from './ticket-form';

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
  private readonly additions = new Additions();
  private readonly drafts = inject(DraftService);
  private readonly injector = inject(Injector);
  private readonly texts = inject(FailureText);

  /** The record has one form per ticket, in the order of the cart's lines. */
  protected readonly page: PageRecord<TicketForm[]>;
  private readonly tickets = computed(() => this.page.record() ?? []);
  protected readonly personalizationsForm = computed(
    () => new FormArray(this.tickets().map(({ form }) => form)),
  );
  protected readonly isSubmitting = computed(() =>
    this.tickets().some(({ sending }) => sending.busy()),
  );
  /**
   * A new value loads the tickets again: another device may have added or removed some. Undefined while a holder is
   * being saved, because the answer might lack that holder.
   */
  private readonly quantities = computed(() => {
    if (this.isSubmitting()) return undefined;
    const lines = this.cart()?.cart_details.map(({ id, quantity }) => `${id}: ${quantity}`);
    return lines?.sort().join();
  });

  private readonly thisYear = new Date().getFullYear();
  protected readonly birthdateAvailableYears = yearsFrom(this.thisYear, 1900);
  protected readonly sessionStartAvailableYears = yearsFrom(
    this.thisYear + YEARS_AHEAD,
    this.thisYear,
  );

  constructor() {
    super();
    const arrival = this.router.currentNavigation() ?? this.router.lastSuccessfulNavigation();
    const isBack = arrival?.trigger === 'popstate';
    this.page = pageRecord({
      address$: toObservable(this.quantities).pipe(filter(Boolean), distinctUntilChanged()),
      load: () =>
        this.carts.getProductsPersonalization().pipe(
          map((lines) => lines.flatMap((line) => this.formsOf(line))),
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
    const refused = refusedByField(form, 'showCustomErrorMessage', this.texts, (name) =>
      ticket.asksFor(name),
    );
    const save = () =>
      this.saveHolder(ticket).pipe(
        this.drafts.sending(ticket.draft),
        tap(() => ticket.endDraft?.()),
      );
    void ticket.sending.send(form, save, {
      ...refused,
      failed: (failure) => {
        refused.failed?.(failure);
        // The ticket may have left the cart.
        if (isVerdict(failure)) this.refreshCart();
      },
      done: ({ id }) => {
        ticket.keep(holder, id ?? ticket.id());
        // The form stays open if it was changed while it was being saved.
        ticket.isFolded.set(ticket.isSaved);
      },
    });
  }

  private saveHolder(ticket: TicketForm): Observable<TicketPersonalization> {
    const { holder, line } = ticket;
    const id = ticket.id();
    const change = (known: number) =>
      this.carts.saveProductPersonalization(line.id, { id: known, ...holder });
    if (id !== null) return change(id);
    return this.additions.add(
      this.carts.saveProductPersonalization(line.id, holder),
      this.findLost(line).pipe(switchMap(change)),
    );
  }

  /** Id of a holder whose save had no answer. A duplicate would take the place of the next ticket. */
  private findLost({ id }: ProductPersonalization): Observable<number> {
    const known = this.tickets().map((ticket) => ticket.id());
    return this.carts.getProductsPersonalization().pipe(
      map((lines) => lines.find((line) => line.id === id)?.personalizations ?? []),
      map((saved) => saved.find((one) => one.id && !known.includes(one.id))?.id),
      filter(Boolean),
    );
  }

  private formsOf(line: ProductPersonalization): TicketForm[] {
    const drafts = line.personalizations.map((_, place) => `holder ${line.id}/${place}`);
    // Unsaved tickets are interchangeable. They get what was typed, whichever of them was saved first.
    drafts.sort((one, other) => Number(this.drafts.has(other)) - Number(this.drafts.has(one)));
    return line.personalizations.map((one) => {
      const name = (one.id ? null : drafts.shift()) ?? `holder ${one.id}`;
      const ticket = runInInjectionContext(this.injector, () => new TicketForm(line, one, name));
      if (!one.id) ticket.endDraft = this.drafts.follow(name, ticket.form);
      return ticket;
    });
  }

  /** No holders needed: go to the next step, or to the previous one after the browser's "back". */
  private passOn(isBack: boolean) {
    const step = isBack ? 'detail' : 'delivery';
    void this.router.navigateByUrl(`/quvo-cart/${step}`, { replaceUrl: true });
    return NEVER;
  }
}
