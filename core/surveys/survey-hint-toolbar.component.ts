/*
 * Derives the progress of the current hint hunt from the store and opens the question dialog when
 * the hunt becomes complete. The two computed values follow the survey for display, while the
 * subscription compares successive states of the same survey. Both use the same completeness
 * check, so the display and the dialog agree on when a hunt is done.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { filter, pairwise } from 'rxjs';
import { areAllHintsFound, fillRecap } from './hint-hunt';
import { selectHintHunt } from './survey.selectors';
import { SurveyService } from './survey.service';

/** Progress of a hint hunt, above every page. */
@Component({
  selector: 'core-survey-hint-toolbar',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultSurveyHintToolbarComponent {
  private readonly store = inject(Store);
  private readonly surveys = inject(SurveyService);
  private readonly survey = this.store.selectSignal(selectHintHunt);

  /** Undefined without a hint hunt */
  protected readonly wereAllHintsFound = computed(() => {
    const survey = this.survey();
    return survey && areAllHintsFound(survey);
  });
  protected readonly hintRecapText = computed(() => {
    const survey = this.survey();
    return survey && fillRecap(survey);
  });

  constructor() {
    // `pairwise` needs two states, so a hunt that is already complete at the first one opens
    // nothing; going from 4 to 5 answers of 5 does.
    this.store
      .select(selectHintHunt)
      .pipe(
        pairwise(),
        // The dialog opens only when the last hint is found. Later, the button opens it.
        filter(
          ([before, now]) =>
            !!before &&
            !!now &&
            before.id === now.id &&
            !areAllHintsFound(before) &&
            areAllHintsFound(now),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.openParticipationModal());
  }

  protected openParticipationModal(): void {
    this.surveys.openSurveyQuestionModal();
  }
}
