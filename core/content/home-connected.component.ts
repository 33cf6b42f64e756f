/*
 * Derives what the home of signed-in members shows from signals: the first name and the survey
 * come from the store, the slides and the covering from the web settings. The constructor asks for
 * the exclusive categories if their module is enabled. Requests to open the survey or the map go
 * to their services, and a window listener handles "Back" inside the framing app.
 */
import { DOCUMENT } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { RouterHistoryService } from '../native/router-history.service';
import { CategoryService } from '../partners/category.service';
import type { Position } from '../partners/detail/partner-position';
import { StoreLocatorService } from '../places/store-locator.service';
import { ModulesService } from '../programme/modules.service';
import type { SliderPicture } from '../programme/program-definition.model';
import { SettingsService } from '../programme/settings.service';
import { MINUTE } from '../device/minute';
import { isCoveringInForce } from '../screens/covering';
import { selectAuthenticatedUser } from '../session/user.selectors';
import { selectCurrentSurvey } from '../surveys/survey.selectors';
import { SurveyService } from '../surveys/survey.service';

/**
 * Has the picture fields of a programme slide, so the survey can stand in the same list and is
 * told apart by its flag.
 */
export interface HomeSlide extends SliderPicture {
  /** Opens the current survey instead of a page */
  isSurvey?: boolean;
}

/** The home of signed-in members. */
@Component({
  selector: 'core-home-connected',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
  host: { '(window:popstate)': 'onPopState($event)' },
})
export class DefaultHomeConnectedComponent {
  private readonly history = inject(RouterHistoryService);
  private readonly store = inject(Store);
  private readonly storeLocator = inject(StoreLocatorService);
  private readonly surveys = inject(SurveyService);
  private readonly window = inject(DOCUMENT).defaultView;

  private readonly user = this.store.selectSignal(selectAuthenticatedUser);
  /** Empty while the member's record is loading */
  protected readonly firstname = computed(() => (this.user() || undefined)?.firstname ?? '');

  private readonly definition = inject(SettingsService).definition;
  private readonly webSettings = computed(() => this.definition()?.webSettings);
  /** Time per slide, in milliseconds */
  protected readonly defaultInterval: number = 5000;

  private readonly survey = this.store.selectSignal(selectCurrentSurvey);
  /** The programme's slides and, if there are any, a slide for the current survey */
  protected readonly sliders = computed<readonly HomeSlide[]>(() => {
    // The state can arrive as text, so it is converted first: 1 and '1' pass, while 2, '0' and a
    // missing state, which becomes NaN, do not.
    const slides = (this.webSettings()?.slider?.pics ?? []).filter(
      ({ state }) => Number(state) === 1,
    );
    // Without a survey the empty object leaves both values undefined, and the next line returns
    // the slides alone.
    const { title, slider_banner: picture } = this.survey() ?? {};
    if (!slides.length || !picture) return slides;
    // Builds a new array, since a computed value must not change its source. One slide 'a' and the
    // survey picture 'survey.svg' give two slides, in that order.
    return [...slides, { state: 1, title, pics: picture, pics_small: picture, isSurvey: true }];
  });

  private readonly minute = inject(MINUTE);
  /** The seasonal picture is visible beside the page. */
  protected readonly hasCovering = computed(() => {
    // Read for its dependency alone: the covering starts and ends with time, while the settings
    // stay the same. Without this line the computed value would keep its first answer until the
    // settings change.
    this.minute();
    return isCoveringInForce(this.webSettings()?.covering?.loggedIn);
  });

  /**
   * `requireSync` throws if `categories$` does not emit on subscription. In return, the signal's
   * type has no undefined for the time before a first value.
   */
  protected readonly categories = toSignal(inject(CategoryService).categories$, {
    requireSync: true,
  });

  constructor() {
    // Injected ahead of the subscription, because `inject` fails in a callback that runs after
    // construction has ended.
    const categories = inject(CategoryService);
    inject(ModulesService)
      .checkModulesEnabled(['category_exclusive'])
      .subscribe((isEnabled) => {
        if (isEnabled) categories.getExclusiveHomeConnectedProgramCategories();
      });
  }

  protected openSurveyModal(): void {
    this.surveys.openSurveyWelcomeModal();
  }

  protected changeMapCoordinates(position: Position): Promise<void> {
    return this.storeLocator.openAround(position);
  }

  /** In the app that frames the mobile site, "Back" on the home leaves the site. */
  protected onPopState(event: Event): void {
    // `defaultView` is null in a document without a window. Both names are then undefined, and the
    // handler returns before it uses them.
    const { history, location } = this.window ?? {};
    // Both conditions must hold: a host such as 'mobile-club' counts over https, but not over
    // http.
    const isFramed = location?.protocol === 'https:' && location.hostname.startsWith('mobile-');
    const isHome = this.history.currentUrl$.value?.includes('/home-connected');
    if (!history || !isFramed || !isHome) return;
    event.preventDefault();
    // Going back does not shorten `history.length`, so the loop has a fixed end. With 3 entries it
    // makes 4 calls, which is more than there can be entries behind the current one.
    for (let step = 0; step <= history.length; step++) history.back();
  }
}
