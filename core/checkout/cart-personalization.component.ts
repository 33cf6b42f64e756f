import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  Injector,
  runInInjectionContext,
} from '@angular/core';
import { FormArray } from '@angular/forms';
import { map, NEVER, of, switchMap } from 'rxjs';
import { FailureText } from '../api/failure-text';
import type { ProductPersonalization } from '../cart/checkout.model';
import { checkViewWith } from '../forms/fields/control-changes';
import { pageRecord } from '../screens/page-record';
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
      address$: of(null),
      load: () =>
        this.carts.getProductsPersonalization().pipe(
          map((lines) => this.formsOf(lines)),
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
    const { form, holder, line } = ticket;
    const id = ticket.id();
    const save = () =>
      this.carts.saveProductPersonalization(line.id, id === null ? holder : { id, ...holder });
    void ticket.sending.send(form, save, {
      ...refusedByField(form, 'showCustomErrorMessage', this.texts, (name) => ticket.asksFor(name)),
      done: (saved) => {
        ticket.keep(holder, saved.id ?? id);
        // The form stays open if it was changed while it was being saved.
        ticket.isFolded.set(ticket.isSaved);
      },
    });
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
