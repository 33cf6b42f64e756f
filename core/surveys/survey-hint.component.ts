/*
 * Finds an unanswered hint that belongs to the current page and reports it as found when the
 * visitor picks it. The page is computed from the deepest route plus the loaded partner or list,
 * and the hint is computed from the page and the hint hunt in the store. Finding a hint dispatches
 * its answer and also keeps the hint locally, which holds it on display until the page changes.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { CURRENT_URL } from '../addresses/current-url';
import { PartnerService } from '../partners/partner.service';
import { PartnersListService } from '../partners/partners-list.service';
import { isShownOn, type OpenPage } from './hint-hunt';
import { AnswerSurveyQuestion } from './survey.actions';
import type { SurveyHint } from './survey.model';
import { selectHintHunt } from './survey.selectors';

/** The hint on the current page, if there is one left to find. */
@Component({
  selector: 'core-survey-hint',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultSurveyHintComponent {
  private readonly router = inject(Router);
  private readonly store = inject(Store);
  private readonly url = inject(CURRENT_URL);
  private readonly partner = toSignal(inject(PartnerService).partnerDetail$);
  private readonly partnersList = toSignal(inject(PartnersListService).partnersList$);

  protected readonly survey = this.store.selectSignal(selectHintHunt);

  private readonly page = computed(
    (): OpenPage => {
      // Read only to be tracked: the router's snapshot is no signal, so without this the page
      // would not follow navigation.
      this.url();
      let route = this.router.routerState.snapshot.root;
      while (route.firstChild) route = route.firstChild;
      const key = String(route.data['key']);
      return {
        key,
        slug: key === 'partnerDetail' ? this.partner()?.slug : undefined,
        listId: key === 'partnerList' ? this.partnersList()?.id : undefined,
      };
    },
    {
      // Each run builds a new object; without this comparison, an unchanged page would count as
      // new and clear the found hint.
      equal: (one, other) =>
        one.key === other.key && one.slug === other.slug && one.listId === other.listId,
    },
  );

  /** A found hint stays with its text until the next page. */
  private readonly found = linkedSignal<OpenPage, SurveyHint | null>({
    source: this.page,
    computation: () => null,
  });
  protected readonly isFoundTextDisplayed = computed(() => this.found() !== null);

  protected readonly hint = computed(() => {
    const isHere = (hint: SurveyHint) => !hint.answered && isShownOn(this.page(), hint);
    // The found hint comes first, because once the store marks it answered the search would skip
    // it.
    return this.found() ?? Object.values(this.survey()?.hints ?? {}).find(isHere);
  });

  protected findHint(): void {
    const hint = this.hint();
    if (!hint || this.found()) return;
    this.store.dispatch(AnswerSurveyQuestion([{ question: hint.id, answer: true }], hint.id));
    this.found.set(hint);
  }
}
