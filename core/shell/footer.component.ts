/*
 * Gathers what a page footer shows, as signals, and handles its clicks; the component's own
 * template is empty. Programme settings feed the configured footer and the social networks, while
 * the store supplies the languages, the login state and the survey. Clicks leave as store actions
 * or as a modal opened through `TemplateService`. Links are resolved on demand from the settings
 * entry and the language captured at start. Field order matters, because `charter` reads
 * `environment` and `linkGroups` reads `charter` while the instance is being built.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
  type Signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, first } from 'rxjs';
import { PageService, type AvailablePages } from '../content/page.service';
import { NativeShellService } from '../native/native-shell.service';
import { ChangeLang, GetLangs } from '../languages/lang.actions';
import { selectLangList, selectSelectedLang } from '../languages/lang.selectors';
import type { Language } from '../programme/language.model';
import { TemplateService } from '../screens/template.service';
import { selectLoggedIn } from '../session/user.selectors';
import { ENVIRONMENT } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';
import { GetCurrentSurvey } from '../surveys/survey.actions';
import { selectCurrentSurvey } from '../surveys/survey.selectors';
import type {
  FooterElement,
  FooterLink,
  FooterLinkGroup,
  FooterSettings,
  SocialNetworkLink,
} from './footer.model';

/** Page names in the footer settings of a programme. */
const PAGES = new Map([
  ['legal-mentions', '/legal'],
  ['general-conditions', '/terms-and-conditions'],
  ['sales-conditions', '/sales-terms'],
  ['who-is-quvo', '/who-we-are'],
  ['cookies', '/cookies'],
  ['contact', '/contact'],
  ['faq', '/faq'],
]);

@Component({
  selector: 'core-footer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultFooterComponent {
  private readonly store = inject(Store);
  private readonly environment = inject(ENVIRONMENT);
  private readonly nativeShell = inject(NativeShellService);
  protected readonly templates = inject(TemplateService);

  /**
   * Empty lists are skipped, so the signal stays `[]` until the store holds at least one language.
   * `first` then ends the subscription, and the list is fixed for the life of the component.
   */
  protected readonly languages = toSignal(
    this.store.select(selectLangList).pipe(first((languages) => languages.length > 0)),
    { initialValue: [] },
  );
  /**
   * Undefined until the store has a language. It keeps the first non-null one, which
   * `interpolateLocale` and `getInternalLinkUri` both read.
   */
  protected readonly displayedLanguage = toSignal(
    this.store.select(selectSelectedLang).pipe(first((language) => language !== null)),
  );

  protected readonly program = inject(SettingsService).definition;
  /**
   * Undefined while no definition is loaded. The cast is needed because the settings are not typed
   * as `FooterSettings`; nothing is checked at run time.
   */
  protected readonly footer = computed(
    () => this.program()?.webSettings.footer as FooterSettings | undefined,
  );
  /**
   * Turns the settings object into a list. The key is spread last, so it wins over a `name` inside
   * the entry. Entries without an icon or a link are dropped: `{ a: { icon: 'x', link: '' } }`
   * gives an empty list.
   */
  protected readonly socialNetworks = computed(() =>
    Object.entries(this.program()?.webSettings.social ?? {})
      .map(([name, network]: [string, unknown]) => ({ ...(network as SocialNetworkLink), name }))
      .filter(({ icon, link }) => icon && link),
  );

  /** By page id: whether the programme has written the page. */
  protected readonly pages = toSignal(
    inject(PageService)
      .getAvailablePagesType()
      .pipe(catchError(() => EMPTY)),
    { initialValue: { 11: false } as AvailablePages },
  );

  protected readonly currentSurvey = this.store.selectSignal(selectCurrentSurvey);
  protected readonly isNativeApp = this.nativeShell.isNativeApp();
  protected readonly versionNumber = toSignal(this.nativeShell.versionNumber$);

  private readonly loggedIn = this.store.selectSignal(selectLoggedIn);
  /**
   * `{{locale}}` stays in the address until `interpolateLocale` fills it. The timestamp is taken
   * once per component instance, so the address does not change between renderings.
   */
  private readonly charter: FooterLink = {
    name: 'ZELBO.footer.links.chart',
    type: 'href',
    // The timestamp bypasses caches.
    href: `${this.environment.assetsPublicUrl}/medias/documents/charte_{{locale}}.pdf?${Date.now()}`,
  };

  /** A client may replace these groups. */
  protected readonly linkGroups: Signal<readonly FooterLinkGroup[]> = signal([
    {
      name: 'default',
      panelClass: 'col-12',
      links: [
        { name: 'ZELBO.footer.links.who-are-we', type: 'route', route: 'who-we-are' },
        this.charter,
        { name: 'ZELBO.footer.links.cgu', type: 'route', route: 'terms-and-conditions' },
        { name: 'ZELBO.footer.links.legal_mentions', type: 'route', route: 'legal' },
        { name: 'ZELBO.footer.links.faq', type: 'route', route: 'faq' },
        { name: 'ZELBO.footer.links.contact', type: 'route', route: 'contact' },
        {
          name: 'ZELBO.footer.links.cookies',
          type: 'callback',
          callback: 'onOpenModalCookies',
        },
        {
          name: 'ZELBO.footer.links.specific2',
          type: 'route',
          route: inject(TranslateService).instant('ZELBO.footer.routing.specific2') as string,
          has_authorization: true,
          pageId: 11,
        },
      ],
    },
  ]);
  /** Despite its name, true for an OPEN group (small screens), by index of the group. */
  protected readonly isCollapsed = signal<Readonly<Record<number, boolean>>>({});
  /** Open groups of the configured footer, as "column-group" */
  private readonly visibleGroups = signal<ReadonlySet<string>>(new Set());

  /**
   * Arrow functions keep `this` and look the method up at the call, so a method overridden in a
   * subclass is the one that runs. A name missing here has no effect in `executeCallbackMethod`.
   */
  private readonly actions = new Map([
    ['onOpenModalCookies', () => this.onOpenModalCookies()],
    ['openSurveyModal', () => this.openSurveyModal()],
  ]);

  constructor() {
    this.nativeShell.getPlatformInfo(this.environment.env);
    // Field initialisers run before the constructor body, so `languages` is already subscribed
    // when this action goes out.
    this.store.dispatch(GetLangs());
  }

  protected updateLang({ value: language }: { value: Language }): void {
    // Without a loaded definition, `brothers` falls back to an empty list, so the action always
    // carries an array.
    this.store.dispatch(ChangeLang({ language, brothers: this.program()?.brothers ?? [] }));
  }

  protected onOpenModalCookies(): void {
    this.templates.openModal('cookieConfigModal');
  }

  protected openSurveyModal(): void {
    this.store.dispatch(GetCurrentSurvey(true));
  }

  /** The external address in the current language. */
  protected interpolateLocale(link: FooterLink): string {
    // Narrows the union: only `href` links have `href` and `localizedUri`. Other types give an
    // empty string.
    if (link.type !== 'href') return '';
    const code = this.displayedLanguage()?.code ?? 'fr';
    // With code `nl`, `charte_{{locale}}.pdf` becomes `charte_nl.pdf`, and a `localizedUri` entry
    // for `nl` is appended at the very end. A string pattern replaces only the first placeholder.
    return link.href.replace('{{locale}}', code) + (link.localizedUri?.[code] ?? '');
  }

  /**
   * An explicit `pageUri` wins over `pageChoice`. A choice missing from `PAGES` gives undefined.
   */
  protected getInternalLinkUri({ pageUri, pageChoice = '' }: FooterElement): string | undefined {
    if (pageUri) return pageUri;
    if (pageChoice !== 'quvo-trust-charter') return PAGES.get(pageChoice);
    // Stays undefined until a language is known, so the `fr` fallback of `interpolateLocale` is
    // not used for this link.
    return this.displayedLanguage() && this.interpolateLocale(this.charter);
  }

  protected isElementEnabled(element: FooterElement): boolean {
    // Only the flag for the current login state counts, and a missing flag means disabled.
    return !!(this.loggedIn() ? element.isEnabledWhenLoggedIn : element.isEnabledWhenLoggedOut);
  }

  protected executeModalActionCallback({ action }: FooterElement): void {
    if (action === 'current-survey') this.openSurveyModal();
  }

  /** Looks the name up in a fixed list: configuration never runs code. */
  protected executeCallbackMethod(link?: { callback?: string }): void {
    this.actions.get(link?.callback ?? '')?.();
  }

  protected isGroupVisible(columnIndex: number, groupIndex: number): boolean {
    return this.visibleGroups().has(`${columnIndex}-${groupIndex}`);
  }

  protected toggleGroupVisibility(columnIndex: number, groupIndex: number): void {
    const group = `${columnIndex}-${groupIndex}`;
    // Builds a new set each time, because a signal compares by reference and would not notify
    // readers of a set changed in place. For column 1, group 0, the first call adds `1-0` and the
    // second filters it out.
    this.visibleGroups.update((open) =>
      open.has(group)
        ? new Set([...open].filter((other) => other !== group))
        : new Set(open).add(group),
    );
  }
}
