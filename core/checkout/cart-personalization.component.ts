import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  Injector,
  runInInjectionContext,
  untracked,
} from '@angular/core';
import { FormArray, FormControl, FormGroup } from '@angular/forms';
import {
  catchError,
  map,
  NEVER,
  of,
  Subject,
  switchMap,
  takeUntil,
  tap,
  throwError,
  type Observable,
} from 'rxjs';
import { answerOf, isVerdict } from '../api/api-answer';
import { FailureText } from '../api/failure-text';
import type { Cart } from '../cart/cart.model';
import type { ProductPersonalization, TicketPersonalization } from '../cart/checkout.model';
import { DraftService } from '../device/draft.service';
import { checkViewWith } from '../forms/fields/control-changes';
import { AlertService } from '../screens/alerts/alert.service';
import { pageRecord } from '../screens/page-record';
import { CartOrderService } from './cart-order.service';
import { CheckoutStep } from './checkout-step';
import { isFieldList, refusedByField } from './refused-fields';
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

/** Undefined without lines */
const quantitiesOf = (cart: Cart | null | undefined): string | undefined =>
  cart?.cart_details
    .map(({ id, quantity }) => `${id}: ${quantity}`)
    .sort()
    .join() || undefined;

/** The form that already shows this ticket. Of unsaved tickets, those with a name stay longest. */
function findForm({ id, ...ticket }: TicketPersonalization, forms: readonly TicketForm[]) {
  const unsaved = forms.filter((form) => form.id() === null);
  if (!id) return unsaved.find(({ holder }) => Object.keys(holder).length) ?? unsaved[0];
  const known = forms.find((form) => form.id() === id);
  if (known) return known;
  // The answer to its save was lost.
  const lost = unsaved.find(({ form }) => isHeldBy(ticket, form.getRawValue()));
  lost?.keep(lost.holder, id);
  return lost;
}

const placeIn = (forms: readonly TicketForm[], form: TicketForm): number =>
  forms.includes(form) ? forms.indexOf(form) : forms.length;

/** Names the holders of the main cart's tickets. Carts without such tickets skip this step. */
@Component({
  selector: 'core-cart-personalization',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCartPersonalizationComponent extends CheckoutStep {
  private readonly alerts = inject(AlertService);
  private readonly injector = inject(Injector);
  private readonly orders = inject(CartOrderService);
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

  /** Of the cart for which the record was loaded */
  private quantities: string | undefined;
  private readonly saves$ = new Subject<void>();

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
      load: () => {
        const quantities = quantitiesOf(this.cart());
        return this.carts.getProductsPersonalization().pipe(
          // The answer may lack a holder who is saved meanwhile.
          takeUntil(this.saves$),
          map((lines) => this.formsOf(lines)),
          tap(() => (this.quantities = quantities)),
          switchMap((forms) => (forms.length ? of(forms) : this.passOn(isBack))),
        );
      },
    });
    effect(() => this.followCart());
    checkViewWith(this.personalizationsForm);
  }

  /** Another device or tab may change the number of tickets. */
  private followCart(): void {
    const quantities = quantitiesOf(this.cart());
    if (!quantities || !this.page.record() || this.isSubmitting()) return;
    this.quantities ??= quantities;
    if (quantities !== this.quantities) untracked(() => this.page.reload());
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
    void ticket.sending.send(form, () => this.saveHolder(ticket), {
      ...refused,
      failed: (failure) => {
        refused.failed?.(failure);
        // The ticket may have left the cart.
        if (isVerdict(failure) && !isFieldList(answerOf(failure))) void this.orders.refresh();
      },
      done: (saved) => {
        ticket.keep(holder, saved.id ?? ticket.id());
        this.keepUnsaved();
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
    this.saves$.next();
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
  }

  private keepUnsaved(): void {
    this.unsaved.setValue(
      (this.page.record() ?? [])
        .filter(({ isSaved }) => !isSaved)
        .map(({ form, id, line }) => ({ line: line.id, id: id(), holder: form.getRawValue() })),
    );
  }

  /** After a reload, tickets that are still in the cart keep their forms: the member may be typing. */
  private formsOf(lines: readonly ProductPersonalization[]): TicketForm[] {
    const shown = this.page.record();
    const added: TicketForm[] = [];
    const forms = lines.flatMap((line) => {
      const before = (shown ?? []).filter((ticket) => ticket.line.id === line.id);
      const left = new Set(before);
      const ofLine = line.personalizations.map((one) => {
        const form = findForm(one, [...left]) ?? this.createForm(line, one);
        if (!left.delete(form)) added.push(form);
        return form;
      });
      // In the former order: a form that is moved loses the focus.
      return ofLine.sort((one, other) => placeIn(before, one) - placeIn(before, other));
    });
    if (!shown) this.fillIn(forms);
    // A refusal must not vanish together with its form, unless it is about the fields.
    const refused = shown?.find(
      (one) => one.sending.error() && one.form.valid && !forms.includes(one),
    );
    if (refused) this.alerts.show(refused.sending.error());
    for (const { form } of added) form.valueChanges.subscribe(() => this.keepUnsaved());
    return forms;
  }

  private createForm(line: ProductPersonalization, one: TicketPersonalization): TicketForm {
    return runInInjectionContext(this.injector, () => new TicketForm(line, one));
  }

  /** No holders needed: go to the next step, or to the previous one after the browser's "back". */
  private passOn(isBack: boolean) {
    const step = isBack ? 'detail' : 'delivery';
    void this.router.navigateByUrl(`/quvo-cart/${step}`, { replaceUrl: true });
    return NEVER;
  }
}
