import { DOCUMENT } from '@angular/common';
import {
  afterNextRender,
  ApplicationRef,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injector,
  signal,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { first, map, switchMap, timer } from 'rxjs';
import { EntityInformationService } from '../editors/entity-information.service';
import { CURRENT_URL } from '../addresses/current-url';
import { NativeShellService } from '../native/native-shell.service';
import { selectSelectedLang } from '../languages/lang.selectors';
import { ModulesService } from '../programme/modules.service';
import { matchesUrlRules, type UrlRule } from '../addresses/url-rule';
import { OptInPromptsService } from '../opt-ins/opt-in-prompts.service';
import { staysInCatalog } from '../partners/catalogue/catalog-scroll';
import { LoaderService } from '../screens/loader.service';
import { SettingsService } from '../programme/settings.service';
import { isNavigationWithinComponentView } from './component-view';
import { coveringOf } from '../screens/covering';
import { PageFocusService } from './page-focus.service';
import { followPageTitle } from './page-title';
import { ignoreSecondTaps } from './second-taps';
import { MINUTE } from '../device/minute';
import { ResponsiveService } from '../device/responsive.service';
import { ScrollService } from '../screens/scroll.service';
import { TemplateService } from '../screens/template.service';
import { injectSignedIn } from '../session/sign-in-rules';
import { selectHintHunt } from '../surveys/survey.selectors';
import { StartDialogsService } from './start-dialogs/start-dialogs.service';
import { pageOfClick } from '../addresses/text-link';

/** The progress bar appears after this time: most pages open sooner. */
const PROGRESS_DELAY = 300;

/**
 * The frame around every page: header, footer, banners, breadcrumb. Clients override the URL lists.
 */
@Component({
  selector: 'core-layout',
  template: '',
  host: {
    '(document:click)': 'followTextLink($event)',
    '(document:keydown.enter)': 'catchUp()',
    '(keyup.tab)': 'showFocused($event)',
    '(keyup.shift.tab)': 'showFocused($event)',
    '(window:scroll)': 'wasScrolled.set(true)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultLayoutComponent {
  protected readonly hiddenBreadcrumbUrls: readonly UrlRule[] = [
    '/accept-cgu',
    '/not-found',
    '/home-connected',
    '/register/quiz-question',
    '/register/confirmation',
    '/contact',
  ];
  protected readonly hiddenBackUrls: readonly UrlRule[] = [
    '',
    '/sso-direct',
    '/not-found',
    '/login',
    '/register/check-card',
    '/home-connected',
    '/register/quiz-question',
    '/register/confirmation',
    '/store-locator/list/storeLocator',
  ];
  protected readonly hiddenToolbarUrls: readonly UrlRule[] = ['/reset-password'];
  protected readonly hiddenFooterUrls: readonly UrlRule[] = ['/'];
  protected readonly hiddenOptInBannerUrls: readonly UrlRule[] = [
    '/not-found',
    '/register/quiz-question',
    '/register/confirmation',
  ];
  protected readonly hiddenCookieBannerUrls: readonly UrlRule[] = ['/not-found'];
  protected readonly displayedWelcomeMessageUrls: readonly UrlRule[] = ['/', '/home-connected'];
  protected readonly hiddenScrollToTopUrls: readonly UrlRule[] = ['/store-locator'];

  private readonly application = inject(ApplicationRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly scroll = inject(ScrollService);
  private readonly templates = inject(TemplateService);
  protected readonly pageFocus = inject(PageFocusService);
  private readonly url = inject(CURRENT_URL);

  /** Visible after the first load has ended, and from then on. */
  protected readonly contentVisibility = signal<'hidden' | 'visible'>('hidden');

  /** Undefined until the first sign-in check has ended. */
  protected readonly signedIn = injectSignedIn();
  protected readonly size = inject(ResponsiveService).size;

  /** Lazy-loads the scroll-to-top button. */
  protected readonly wasScrolled = signal(false);

  /** The member may edit texts. */
  protected readonly isEditable = toSignal(inject(EntityInformationService).isEditable$);

  /** A navigation is taking longer than `PROGRESS_DELAY`. */
  protected readonly isOpeningPage = toSignal(
    toObservable(this.router.currentNavigation).pipe(
      switchMap((navigation) =>
        navigation ? timer(PROGRESS_DELAY).pipe(map(() => true)) : [false],
      ),
    ),
  );

  private readonly program = inject(SettingsService).definition;
  private readonly minute = inject(MINUTE);
  /** The programme's background picture, if one is planned for this page and date. */
  protected readonly covering = computed(() => {
    this.minute();
    const covering = this.program()?.webSettings.covering;
    return coveringOf(covering, this.signedIn(), this.url());
  });

  private readonly store = inject(Store);
  /** Null until a language is known: the consent bar waits for it. */
  protected readonly language = this.store.selectSignal(selectSelectedLang);
  /** A survey that hides hints on pages is running. */
  protected readonly hintHunt = this.store.selectSignal(selectHintHunt);

  private readonly displayOptInBanner = toSignal(inject(OptInPromptsService).displayOptInBanner$);
  private readonly optInBanner = toSignal(inject(ModulesService).getModuleValue('opt_in_banner'));
  /** How opt-ins are asked for: "banner" or "toast". The header handles "notif" itself. */
  protected readonly optInStyle = computed(() =>
    this.signedIn() && this.displayOptInBanner() && !this.isOn(this.hiddenOptInBannerUrls)
      ? this.optInBanner()?.['style']
      : undefined,
  );

  constructor() {
    const page = inject(DOCUMENT).defaultView;
    inject(LoaderService)
      .loadingState$.pipe(first(({ loading }) => !loading))
      .subscribe(() => page?.requestAnimationFrame(() => this.contentVisibility.set('visible')));
    const nativeShell = inject(NativeShellService);
    inject(DestroyRef).onDestroy(() => nativeShell.removeAllListeners());
    inject(StartDialogsService).start();
    ignoreSecondTaps();
    this.resetPageView();
    this.pageFocus.start();
    followPageTitle(this.element);
  }

  protected isOn(urls: readonly UrlRule[]): boolean {
    return matchesUrlRules(this.url(), urls);
  }

  /** Scrolls to the top of each new page. */
  private resetPageView(): void {
    let previous: string | undefined;
    effect(() => {
      const url = this.url();
      const staysThere =
        isNavigationWithinComponentView(previous, url) || staysInCatalog(previous, url);
      // After rendering, one layout calculation serves all readers.
      if (!staysThere) {
        afterNextRender(
          () => this.templates.afterDialogs().subscribe(() => this.scrollToTop(true, 'auto')),
          { injector: this.injector },
        );
      }
      previous = url;
    });
  }

  /** Routes clicks on plain links in programme texts through the router. */
  protected followTextLink(event: MouseEvent): void {
    const page = pageOfClick(event);
    if (!page) return;
    event.preventDefault();
    this.router.navigateByUrl(page);
  }

  /**
   * Updates the view before Enter submits a form: right after typing or autofill, the submit button
   * may still be disabled in the DOM, and the browser would not submit.
   */
  protected catchUp(): void {
    this.application.tick();
  }

  /**
   * Browsers scroll to a focused element before the field above it shows its error, and only to the cursor of a large
   * text field: a sticky bar may cover it.
   */
  protected showFocused({ target }: Event): void {
    (target as Element).scrollIntoView({ block: 'nearest' });
  }

  protected scrollToTop(confirmation: boolean, type: ScrollBehavior = 'smooth'): void {
    if (!confirmation) return;
    this.scroll.scrollIntoView(this.element, { behavior: type, block: 'start', inline: 'start' });
  }
}
