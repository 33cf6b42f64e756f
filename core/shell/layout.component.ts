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
import { staysInCatalog } from '../partners/catalogue/catalog-place';
import { LoaderService } from '../screens/loader.service';
import { SettingsService } from '../programme/settings.service';
import { isNavigationWithinComponentView } from './component-view';
import { coveringOf } from '../screens/covering';
import { PageFocusService } from './page-focus.service';
import { followPageTitle } from './page-title';
import { MINUTE } from '../device/minute';
import { ResponsiveService } from '../device/responsive.service';
import { ScrollService } from '../screens/scroll.service';
import { injectSignedIn } from '../session/sign-in-rules';
import { selectHintHunt } from '../surveys/survey.selectors';
import { StartDialogsService } from './start-dialogs/start-dialogs.service';
import { pageOfClick } from '../addresses/text-link';

/** Pages that open sooner change nothing else on the way: that would cost them a picture more. */
const PATIENCE = 300;

/**
 * The frame around every page. It lives as long as the page does and decides what stands around the
 * routed screen. A client puts lists of its own in the place of the lists of addresses.
 */
@Component({
  selector: 'core-layout',
  template: '',
  host: {
    '(document:click)': 'followTextLink($event)',
    '(document:keydown.enter)': 'catchUp()',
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
  protected readonly pageFocus = inject(PageFocusService);
  private readonly url = inject(CURRENT_URL);

  /** Hidden until nothing is loading for the first time, and never again after that. */
  protected readonly contentVisibility = signal<'hidden' | 'visible'>('hidden');

  /** Undefined until the first sign-in check has ended. */
  protected readonly signedIn = injectSignedIn();
  protected readonly size = inject(ResponsiveService).size;

  /** The button to the top is fetched with the first scroll. */
  protected readonly wasScrolled = signal(false);

  /** The page's visitor may change it. */
  protected readonly isEditable = toSignal(inject(EntityInformationService).isEditable$);

  /** A page keeps its visitor waiting, and the one before is still on display. */
  protected readonly isOpeningPage = toSignal(
    toObservable(this.router.currentNavigation).pipe(
      switchMap((navigation) => (navigation ? timer(PATIENCE).pipe(map(() => true)) : [false])),
    ),
  );

  private readonly program = inject(SettingsService).definition;
  private readonly minute = inject(MINUTE);
  /** The programme's picture behind this page, for as long as its season lasts. */
  protected readonly covering = computed(() => {
    this.minute();
    const covering = this.program()?.webSettings.covering;
    return coveringOf(covering, this.signedIn(), this.url());
  });

  private readonly store = inject(Store);
  /** Null on the page that asks for the language: nothing else is asked there. */
  protected readonly language = this.store.selectSignal(selectSelectedLang);
  /** Members look for hints on the pages. */
  protected readonly hintHunt = this.store.selectSignal(selectHintHunt);

  private readonly displayOptInBanner = toSignal(inject(OptInPromptsService).displayOptInBanner$);
  private readonly optInBanner = toSignal(inject(ModulesService).getModuleValue('opt_in_banner'));
  /** How the page asks for consents at the moment: "banner" or "toast". The bell of the header asks itself. */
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
    this.resetPageView();
    this.pageFocus.start();
    followPageTitle(this.element);
  }

  /** Whether the page on display is on a list. */
  protected isOn(urls: readonly UrlRule[]): boolean {
    return matchesUrlRules(this.url(), urls);
  }

  /** Every page begins at its top. */
  private resetPageView(): void {
    let previous: string | undefined;
    effect(() => {
      const url = this.url();
      const staysThere =
        isNavigationWithinComponentView(previous, url) || staysInCatalog(previous, url);
      // By then the new page stands, and is measured once for all who ask.
      if (!staysThere)
        afterNextRender(() => this.scrollToTop(true, 'auto'), { injector: this.injector });
      previous = url;
    });
  }

  /** Links in texts of the programme open pages without a reload, as all others do. */
  protected followTextLink(event: MouseEvent): void {
    const page = pageOfClick(event);
    if (!page) return;
    event.preventDefault();
    this.router.navigateByUrl(page);
  }

  /**
   * The Enter key sends a form whose button is enabled at that very moment. After the last letter of a
   * fast hand, or of a password manager, the view may still have to say so.
   */
  protected catchUp(): void {
    this.application.tick();
  }

  protected scrollToTop(confirmation: boolean, type: ScrollBehavior = 'smooth'): void {
    if (!confirmation) return;
    this.scroll.scrollIntoView(this.element, { behavior: type, block: 'start', inline: 'start' });
  }
}
