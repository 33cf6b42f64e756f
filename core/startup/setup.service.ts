import { DOCUMENT } from '@angular/common';
import { inject, Injectable, Injector, type Type } from '@angular/core';
import {
  GuardsCheckStart,
  NavigationEnd,
  Router,
  RoutesRecognized,
  type Params,
} from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Store, type Action } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import {
  combineLatest,
  exhaustMap,
  filter,
  first,
  fromEvent,
  map,
  merge,
  switchMap,
  take,
  timer,
} from 'rxjs';
import { InitializeCookies } from '../consent/cookies.actions';
import { InitializeTracking } from '../events/tracking.actions';
import { TrackingService } from '../consent/tracking.service';
import { EntityInformationService } from '../editors/entity-information.service';
import { GetLangs, SetLang } from '../languages/lang.actions';
import { LangService } from '../languages/lang.service';
import { ModulesService } from '../programme/modules.service';
import { readReturnAddress } from '../addresses/return-address';
import { A2hsService } from '../shell/home-screen/a2hs.service';
import { CheckForUpdateService } from '../errors/check-for-update.service';
import { NativeShellService } from '../native/native-shell.service';
import { AuthenticationService } from '../session/authentication.service';
import { LoginCheck } from '../session/login.actions';
import { LogoutFailure } from '../session/logout.actions';
import { RedirAfterLogin } from '../session/redir-after-login';
import { UpdateLastLogin } from '../session/user.actions';
import { selectLoggedIn, selectPreview, selectUser } from '../session/user.selectors';
import { BugherdService } from './bugherd.service';
import { ENVIRONMENT } from '../programme/environment';
import { ErrorHandlerService } from '../errors/error-handler.service';
import { LoaderService } from '../screens/loader.service';
import { TemplateService } from '../screens/template.service';
import { LocaleService } from './locale.service';
import { isSignInLink, signInOfLink } from '../session/links/sign-in-link';
import { SourceCampaignService } from '../consent/source-campaign.service';
import { StorageService } from '../device/storage.service';

const BUGHERD_DELAY = 3000;

/** Starts the services that run for the whole page life. */
@Injectable({ providedIn: 'root' })
export class SetupService {
  private readonly a2hs = inject(A2hsService);
  private readonly actions$ = inject(Actions);
  private readonly authentication = inject(AuthenticationService);
  private readonly bugherd = inject(BugherdService);
  private readonly editors = inject(EntityInformationService);
  private readonly environment = inject(ENVIRONMENT);
  private readonly errorHandler = inject(ErrorHandlerService);
  private readonly injector = inject(Injector);
  private readonly loader = inject(LoaderService);
  private readonly locale = inject(LocaleService);
  private readonly modules = inject(ModulesService);
  private readonly nativeShell = inject(NativeShellService);
  private readonly router = inject(Router);
  private readonly sourceCampaigns = inject(SourceCampaignService);
  private readonly screens = inject(TemplateService);
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);
  private readonly tracking = inject(TrackingService);
  private readonly translate = inject(TranslateService);
  private readonly updates = inject(CheckForUpdateService);
  private readonly window = inject(DOCUMENT).defaultView;

  /**
   * Called once by the root layout, before the first navigation. The steps do not wait for each
   * other.
   */
  setupApplication(): void {
    this.nativeShell.start();
    this.startPhone();
    this.updates.checkNewVersion();
    this.watchForTranslationsLoad();
    this.locale.watchForEvents();
    this.errorHandler.initDateLastError();
    this.initializeCookies();
    this.dispatchAfterLoggedIn();
    this.dispatchInitialActions();
    this.watchQuery();
    this.fetchScreensEarly();
    this.a2hs.startA2hsPrompt();
    this.editors.getEligibleStates();
    this.modules.initModules();
    this.initRewardPointsProgram();
    this.addBugHerd();
    this.watchForReturn();
  }

  /**
   * The lookup answers once the texts have loaded or failed. Without texts, the page shows keys and
   * a notice.
   */
  watchForTranslationsLoad(): void {
    const uncover = () => this.loader.removeVoter('translations');
    this.translate.get('ZELBO').subscribe({ next: uncover, error: uncover });
  }

  /** Starts consent once the session check has ended and the member's record is there. */
  initializeCookies(): void {
    const checked$ = this.store.select(selectUser).pipe(filter(({ loginChecked }) => loginChecked));
    merge(
      checked$.pipe(filter(({ loggedIn, user }) => !loggedIn || !!user)),
      // Neither a record nor a sign-out: uncover the page anyway.
      this.actions$.pipe(
        ofType(LogoutFailure),
        switchMap(() => checked$.pipe(take(1))),
      ),
    )
      .pipe(take(1))
      .subscribe(({ loggedIn, user }) => {
        const member = loggedIn && user ? user : null;
        this.store.dispatch(
          InitializeCookies({ requiredOnly: !member, userId: member?.id ?? undefined }),
        );
      });
  }

  /** Once per page load, for the first member or preview. */
  dispatchAfterLoggedIn(): void {
    combineLatest([this.store.select(selectLoggedIn), this.store.select(selectPreview)])
      .pipe(first(([loggedIn, preview]) => loggedIn || preview))
      .subscribe(([loggedIn]) => {
        if (loggedIn) {
          this.searchForFamilies();
          this.store.dispatch(UpdateLastLogin());
        }
        this.useLater(
          import('../partners/category.service').then(({ CategoryService }) => CategoryService),
          (categories) => categories.getProgramCategories(),
        );
      });
  }

  searchForFamilies(): void {
    this.useLater(
      import('../shop/shop-search.service').then(({ ShopSearchService }) => ShopSearchService),
      (shop) =>
        shop.searchForFamilies().subscribe({
          next: (families) => shop.programFamilies$.next(families),
          // Without families, the shop menus stay empty.
          error: () => undefined,
        }),
    );
  }

  /** Once per page load, for the first member. Each later page view updates the balance. */
  initRewardPointsProgram(): void {
    combineLatest([
      this.store.select(selectLoggedIn),
      this.modules.checkModulesEnabled(['point_reward']),
      this.router.events.pipe(first((event) => event instanceof NavigationEnd)),
    ])
      .pipe(first(([loggedIn]) => loggedIn))
      .subscribe(([, isEnabled]) => {
        if (!isEnabled) return;
        this.useLater(
          import('../points/reward-points.service').then(
            ({ RewardPointsService }) => RewardPointsService,
          ),
          (points) => points.initPointsFetching(),
        );
      });
  }

  /** Lazy-loads a service that only members need. */
  private useLater<Service>(
    service: Promise<Type<Service>>,
    use: (service: Service) => unknown,
  ): void {
    service
      .then((type) => use(this.injector.get(type)))
      .catch((error: unknown) => this.errorHandler.handleError(error));
  }

  dispatchInitialActions(): void {
    this.store.dispatch(InitializeTracking());
    this.store.dispatch(GetLangs());
    this.store.dispatch(SetLang());
    this.router.events
      .pipe(
        map((event) => this.signInOf(event)),
        first((action) => action !== null),
      )
      .subscribe((action) => this.store.dispatch(action));
  }

  /** Stores the return address and the campaign of links. */
  watchQuery(): void {
    this.router.routerState.root.queryParams.subscribe(
      ({ r, reply, redirect, s, utm_campaign }: Params) => {
        const address = [redirect, reply, r].find((text) => readReturnAddress(this.router, text));
        if (address) {
          this.storage
            .setItem(RedirAfterLogin.Key, address, RedirAfterLogin.Expiry)
            .catch(() => undefined);
        }
        this.sourceCampaigns.initSourceCampaign(s);
        if (utm_campaign) this.tracking.utmCampaign$.next(utm_campaign);
      },
    );
  }

  /** Loads the page's screen while its guards are still running. */
  fetchScreensEarly(): void {
    this.router.events
      .pipe(filter((event) => event instanceof RoutesRecognized))
      .subscribe(({ state }) => {
        let route = state.root;
        while (route.firstChild) route = route.firstChild;
        // On failure, the route loads it again and reports the error.
        this.screens.fetchScreen(route.data['key']).catch(() => undefined);
      });
  }

  /** For deployments with the feedback widget. */
  addBugHerd(): void {
    const { bugherd } = this.environment;
    if (!bugherd) return;
    timer(BUGHERD_DELAY).subscribe(() => this.bugherd.addBugherd(bugherd.enabled, bugherd.token));
  }

  private startPhone(): void {
    if (!this.nativeShell.isNativeApp()) return;
    import('./phone-start')
      .then(({ startPhone }) => startPhone(this.injector))
      // If the check fails, the next start repeats it.
      .catch(() => undefined);
  }

  /**
   * Reloads a page from the back/forward cache if its loader is still on, or if the session ended in
   * another tab.
   */
  private watchForReturn(): void {
    const { window } = this;
    if (!window) return;
    const restored$ = fromEvent<PageTransitionEvent>(window, 'pageshow').pipe(
      filter(({ persisted }) => persisted),
    );
    const isCovered$ = restored$.pipe(map(() => this.loader.loadingState$.value.full));
    const isOver$ = merge(restored$, fromEvent(window, 'focus')).pipe(
      exhaustMap(() => this.authentication.hasEndedElsewhere()),
    );
    merge(isCovered$, isOver$)
      .pipe(filter(Boolean))
      .subscribe(() => window.location.reload());
  }

  /**
   * The sign-in of this page load: by link once its page opens, else by the stored session, before
   * guards that wait for it. An address without a language is skipped: it may be redirected.
   */
  private signInOf(event: unknown): Action | null {
    if (event instanceof GuardsCheckStart) {
      const isUnfinished = LangService.getCodeFromPath(event.url) === null;
      return isUnfinished || isSignInLink(event.state) ? null : LoginCheck();
    }
    if (event instanceof NavigationEnd) {
      const { snapshot } = this.router.routerState;
      // Any page may have a code in its query: only the page of single sign-on takes it for one.
      const action = isSignInLink(snapshot)
        ? signInOfLink(snapshot.root, event.urlAfterRedirects)
        : null;
      return action ?? LoginCheck();
    }
    return null;
  }
}
