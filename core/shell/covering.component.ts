/*
 * Supplies the picture and the clickable sides of a covering, and reports the clicks on them. The
 * required `part` input feeds two computed values, one for the image address and one for the sides
 * that lead somewhere. Page links and surveys have separate click handlers, which both report
 * through `track`; the survey handler may first wait for the store to name the survey.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { first } from 'rxjs';
import { TrackingTags } from '../events/tracking.model';
import { TrackingService } from '../consent/tracking.service';
import { CURRENT_URL } from '../addresses/current-url';
import { ENVIRONMENT } from '../programme/environment';
import { duringSession } from '../session/during-session';
import { selectLoggedIn } from '../session/user.selectors';
import { GetCurrentSurvey } from '../surveys/survey.actions';
import { selectSurvey } from '../surveys/survey.selectors';
import type { CoveringLink, CoveringPart, CoveringSide } from '../programme/covering.model';
import { safeLink } from '../addresses/safe-link';
import { opensNewTab } from '../addresses/text-link';

/**
 * Sets the order of the areas and limits them to these two keys.
 */
const SIDES: readonly CoveringSide[] = ['left', 'right'];

/** The programme's background picture, with clickable margins. */
@Component({
  selector: 'core-covering',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultCoveringComponent {
  private readonly medias = `${inject(ENVIRONMENT).assetsPublicUrl}/medias`;
  private readonly store = inject(Store);
  private readonly tracking = inject(TrackingService);
  private readonly url = inject(CURRENT_URL);

  private readonly isSignedIn = this.store.selectSignal(selectLoggedIn);

  readonly part = input.required<CoveringPart>();

  protected readonly picture = computed(() => `${this.medias}/${this.part().imageUrl}`);

  /** Sides with a link */
  protected readonly areas = computed(() =>
    SIDES.flatMap((side) => {
      // A "page-access" link counts only if `safeLink` accepts its address; other links need no
      // more than a type. An empty array makes `flatMap` drop the side.
      const link = this.part().links?.[side];
      const leads = link?.type === 'page-access' ? safeLink(link.url) : link?.type;
      return link && leads ? { side, link } : [];
    }),
  );

  /** Reports the click. The link works even if the tracker fails. */
  protected coveringRedirection(side: CoveringSide, link: CoveringLink, event: MouseEvent): void {
    const url = link.url ?? '';
    this.track(side, url);
    // The source set below lives in this tab's service, which a page opened in a new tab or
    // outside the site does not share.
    const opensHere = !link.doesOpenInNewTab && !opensNewTab(event) && !safeLink(url)?.outside;
    if (opensHere && url.includes('partner-detail')) {
      this.tracking.trackingValues[TrackingTags.Nav_6].next({ source: 'covering' });
    }
  }

  /** Visitors have no survey: the click is only reported. */
  protected openSurveyModal(side: CoveringSide): void {
    // Kept from the moment of the click, as the member may have moved to another page before the
    // survey is known.
    const page = this.url();
    // Survey 12 is reported as "survey-12", and a missing one as "survey-none".
    const report = (id: unknown) => this.track(side, `survey-${id ?? 'none'}`, page);
    if (!this.isSignedIn()) {
      report(null);
      return;
    }
    // Signed-in members cause a request first. The report then waits for a state in which the
    // check is done, and `first` limits it to one per click.
    this.store.dispatch(GetCurrentSurvey(true));
    // The answer names the survey.
    this.store
      .select(selectSurvey)
      .pipe(
        first(({ currentSurveyChecked }) => currentSurveyChecked),
        duringSession(this.store),
      )
      .subscribe(({ currentSurvey }) => report(currentSurvey?.id));
  }

  /**
   * The default for `page` is read at each call, so a delayed report must pass the page it belongs
   * to.
   */
  private track(side: CoveringSide, url: string, page = this.url()): void {
    this.tracking.track({
      tagId: TrackingTags.Nav_covering,
      kValue: url,
      value: { side, url, page },
    });
  }
}
