import { DOCUMENT } from '@angular/common';
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import {
  combineLatest,
  concat,
  defer,
  distinctUntilChanged,
  filter,
  interval,
  map,
  of,
  skipWhile,
  startWith,
  Subscription,
  switchMap,
  take,
  takeUntil,
} from 'rxjs';
import { reportedAddress } from '../navigation/reported-address';
import { AuthenticationService } from '../session/authentication.service';
import { ENVIRONMENT } from '../startup/environment';
import { SettingsService } from '../startup/settings.service';
import { CookieService } from './cookie.service';
import { consentOf, type CookiesAuthorization } from './cookies.model';
import { TagManagerService, type DataLayer } from './tag-manager.service';

/** What the outside scripts expect to find on the page's window. */
interface OutsideGlobals {
  _mtm?: unknown[];
  hj?: CommandQueue;
  _hjSettings?: { hjid: string; hjsv: number };
  fbq?: PixelQueue;
  _fbq?: PixelQueue;
  Pastease?: { load(key: string): void };
}
interface CommandQueue {
  (...command: unknown[]): void;
  q?: unknown[][];
}
interface PixelQueue {
  (...command: unknown[]): void;
  callMethod?: (...command: unknown[]) => void;
  push: PixelQueue;
  loaded: boolean;
  version: string;
  queue: unknown[][];
}

const RECORDER_VERSION = 6;
const RECORDED_PAGES = ['/home-connected', '/fr/home-connected', '/nl/home-connected'];
/** This client's whole site is recorded. */
const RECORDED_APP = 'tolvar';

/** How often, a second apart, the feedback widget is asked to show itself. */
const WIDGET_ATTEMPTS = 30;

/** By what the address of a frame gives a video away. */
const VIDEO_HOSTS = { youtube: 'youtu', vimeo: 'vimeo' } as const;
type VideoType = keyof typeof VIDEO_HOSTS;

/** Outside scripts read the page's address: it must not let them sign in. */
const isHarmless = (address: string) => reportedAddress(address) === address;

/** Turns consent into what the page loads: one switch for each outside service. */
@Injectable({ providedIn: 'root' })
export class WatchCookieService {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);
  private readonly authentication = inject(AuthenticationService);
  private readonly cookies = inject(CookieService);
  private readonly settings = inject(SettingsService);
  private readonly tagManager = inject(TagManagerService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly environment = inject(ENVIRONMENT);
  private readonly globals = this.document.defaultView as unknown as OutsideGlobals;

  /** Whether videos of each kind may show. */
  readonly cookieInitStatus: { name: VideoType; state: boolean }[] = [
    { name: 'youtube', state: false },
    { name: 'vimeo', state: false },
  ];

  /** Stands in the place of a video that may not. */
  hideVideoText = '';

  private consentWatch = Subscription.EMPTY;
  private tagManagerStart = Subscription.EMPTY;
  private widgetLoading = Subscription.EMPTY;
  private frameWatch?: MutationObserver;

  private readonly switches: Record<string, (accepted: boolean) => void> = {
    mtm: (accepted) => accepted && this.mtmEnable(),
    hotjar: (accepted) => (accepted ? this.hotjarEnable() : this.hotjarDisable()),
    facebook: (accepted) => (accepted ? this.facebookEnable() : this.facebookDisable()),
    youtube: (accepted) => this.allowVideos('youtube', accepted),
    vimeo: (accepted) => this.allowVideos('vimeo', accepted),
    mopinion: (accepted) => (accepted ? this.mopinionEnable() : this.mopinionDisable()),
    quvo: (accepted) => (accepted ? this.quvoEnable() : this.quvoDisable()),
  };

  /** From the first decided list on, the page follows every change, and whoever signs in or out. */
  watchForCookiesAuthorizations(): void {
    this.translate
      .get('ZELBO.cookies_disclaimer.hide_video_text')
      .subscribe((text: string) => (this.hideVideoText = text));
    const member$ = this.authentication.user$.pipe(distinctUntilChanged((a, b) => a?.id === b?.id));
    this.consentWatch.unsubscribe();
    this.consentWatch = combineLatest([
      this.cookies.cookiesAuthorizations$,
      member$,
      this.addressStates(),
    ])
      .pipe(skipWhile(([list]) => !list || !this.cookies.wereCookiesAuthorizationsSet))
      .subscribe(([list]) => this.applyCookiesAuthorizations(list));
  }

  applyCookiesAuthorizations(list: readonly CookiesAuthorization[] | null): void {
    combineLatest([this.settings.getSetting(), this.authentication.user$])
      .pipe(take(1))
      .subscribe(([, member]) => {
        this.cookieInitStatus.forEach((video) => (video.state = false));
        const mayAddressBeRead = isHarmless(this.document.location.href);
        list?.forEach((category) => {
          const accepted = consentOf(member?.id, category) === true;
          const readsAddress = !(category.type in VIDEO_HOSTS);
          this.switches[category.type]?.(accepted && (mayAddressBeRead || !readsAddress));
        });
        this.blockVideos();
        this.watchFrames();
      });
  }

  /** Starts the tag manager, whatever the consent, once a page load. */
  mtmEnable(): void {
    if (!this.environment.tagManagerUrl || !this.tagManager.CONTAINER_ID) return;
    if (!this.tagManagerStart.closed || this.element('mtm-quvo')) return;
    this.tagManagerStart = this.tagManager
      .fetchDataLayer()
      .pipe(switchMap((layer) => this.harmlessAddress().pipe(map(() => layer))))
      .subscribe({
        next: (layer) => {
          this.insertTagManager(layer);
          this.reportAddresses();
        },
        error: (error: unknown) => this.errorHandler.handleError(error),
      });
  }

  hotjarEnable(): void {
    const { hotjarId, hotjarUrl, appName } = this.environment;
    const recorded =
      RECORDED_PAGES.includes(this.document.location.pathname) || appName === RECORDED_APP;
    if (!hotjarId || !hotjarUrl || !recorded) {
      this.hotjarDisable();
      return;
    }
    if (this.element('hj-quvo')) return;
    const queue: CommandQueue = (this.globals.hj ??= (...command) => {
      (queue.q ??= []).push(command);
    });
    this.globals._hjSettings = { hjid: hotjarId, hjsv: RECORDER_VERSION };
    const address = `${hotjarUrl.replace(':id', hotjarId)}?sv=${RECORDER_VERSION}`;
    this.document.head.append(this.script('hj-quvo', address));
    queue();
  }

  hotjarDisable(): void {
    this.element('hj-quvo')?.remove();
  }

  /** The pixel is installed once a page load: what has run cannot be taken back. */
  facebookEnable(): void {
    const { facebookPixelId, facebookPixelUrl } = this.environment;
    if (!facebookPixelId || !facebookPixelUrl) return;
    if (this.element('fb-quvo') || this.globals.fbq) return;
    const queue = ((...command: unknown[]) => {
      if (queue.callMethod) queue.callMethod(...command);
      else queue.queue.push(command);
    }) as PixelQueue;
    Object.assign(queue, { push: queue, loaded: true, version: '2.0', queue: [] });
    this.globals.fbq = queue;
    this.globals._fbq ??= queue;
    this.document.querySelector('script')?.before(this.script('fb-quvo', facebookPixelUrl));

    // Of a document that fetches nothing: with scripts, the visit is counted by the script.
    const image = this.document.implementation.createHTMLDocument().createElement('img');
    const address = new URL('/tr', facebookPixelUrl);
    address.search = String(
      new URLSearchParams({ id: facebookPixelId, ev: 'PageView', noscript: '1' }),
    );
    image.width = image.height = 1;
    image.alt = '';
    const withoutScript = this.document.createElement('noscript');
    withoutScript.id = 'fb-no-script-quvo';
    image.src = address.href;
    withoutScript.textContent = image.outerHTML;
    this.document.body.append(withoutScript);

    queue('init', facebookPixelId);
    queue('track', 'PageView');
  }

  facebookDisable(): void {
    this.element('fb-quvo')?.remove();
    this.element('fb-no-script-quvo')?.remove();
  }

  youtubeDisable(): void {
    this.replaceFrames('youtube');
  }

  vimeoDisable(): void {
    this.replaceFrames('vimeo');
  }

  mopinionEnable(): void {
    const { mopinionApiKey, mopinionUrl } = this.environment;
    if (!mopinionApiKey || !mopinionUrl || this.element('mopinion-quvo')) return;
    this.document.head.append(this.script('mopinion-quvo', mopinionUrl));
    // The loader may take its time, or never come.
    const shown$ = interval(500).pipe(filter(() => this.widgetParts().every(Boolean)));
    this.widgetLoading = interval(1000)
      .pipe(take(WIDGET_ATTEMPTS), takeUntil(shown$))
      .subscribe(() => this.globals.Pastease?.load(mopinionApiKey));
  }

  mopinionDisable(): void {
    this.widgetLoading.unsubscribe();
    this.element('mopinion-quvo')?.remove();
    this.widgetParts().forEach((part) => part?.remove());
  }

  quvoEnable(): void {
    this.mopinionEnable();
  }

  quvoDisable(): void {
    this.mopinionDisable();
  }

  /** A block of the frame's size that says why the video is missing. */
  generateReplaceBlockVideo(frame: HTMLIFrameElement): HTMLElement {
    const block = this.document.createElement('div');
    const size = ['width', 'height'].map((side) => {
      const length = frame.getAttribute(side);
      return length && `${side}:${length}${/\d$/.test(length) ? 'px' : ''}`;
    });
    block.style.cssText = [
      ...(frame.getAttribute('style') ?? '').split(';'),
      ...size,
      'max-width:100%',
      'display:inline-flex',
      'align-items:center',
      'justify-content:center',
      'text-align:center',
      'font-weight:bold',
      'background:rgb(0 0 0 / 10%)',
      'border:1px solid rgb(0 0 0 / 20%)',
    ]
      .filter(Boolean)
      .join(';');
    block.className = frame.className;
    block.textContent = this.hideVideoText;
    return block;
  }

  private insertTagManager(layer: DataLayer | null): void {
    const { tagManagerUrl } = this.environment;
    const queue = (this.globals._mtm ??= []);
    queue.push({ 'mtm.startTime': Date.now(), event: 'mtm.Start', ...layer?.value });
    queue.push(['enableDebugMode']);
    const address = `${tagManagerUrl}/container_${this.tagManager.CONTAINER_ID}.js`;
    this.document.head.prepend(this.script('mtm-quvo', address));
  }

  private reportAddresses(): void {
    this.addresses()
      .pipe(distinctUntilChanged())
      .subscribe((url) =>
        this.globals._mtm?.push({ event: 'urlAfterRedirects', url: reportedAddress(url) }),
      );
  }

  private harmlessAddress() {
    return concat(
      defer(() => of(this.document.location.href)),
      this.addresses(),
    ).pipe(filter(isHarmless), take(1));
  }

  /** Now, and once more when a secret has left the address: what had to wait for that starts then. */
  private addressStates() {
    const harmless$ = this.harmlessAddress();
    return isHarmless(this.document.location.href) ? harmless$ : harmless$.pipe(startWith(null));
  }

  private addresses() {
    return this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      map((event) => event.urlAfterRedirects),
    );
  }

  private allowVideos(type: VideoType, accepted: boolean): void {
    const video = this.cookieInitStatus.find(({ name }) => name === type);
    if (video) video.state = accepted;
  }

  private blockVideos(): void {
    for (const { name, state } of this.cookieInitStatus) {
      if (state) continue;
      if (name === 'youtube') this.youtubeDisable();
      else this.vimeoDisable();
    }
  }

  /** Pages bring their videos whenever their content arrives. */
  private watchFrames(): void {
    if (this.frameWatch) return;
    this.frameWatch = new MutationObserver(() => this.blockVideos());
    this.frameWatch.observe(this.document.body, {
      childList: true,
      subtree: true,
      attributeFilter: ['src'],
    });
  }

  private replaceFrames(type: VideoType): void {
    this.document.querySelectorAll('iframe').forEach((frame) => {
      if (frame.src.includes(VIDEO_HOSTS[type])) {
        frame.replaceWith(this.generateReplaceBlockVideo(frame));
      }
    });
  }

  private widgetParts(): (Element | null)[] {
    const { body } = this.document;
    return [body.querySelector('#surveyContent'), body.querySelector('.mopinion-survey-content')];
  }

  private element(id: string): HTMLElement | null {
    return this.document.getElementById(id);
  }

  private script(id: string, address: string): HTMLScriptElement {
    const script = this.document.createElement('script');
    script.id = id;
    script.async = true;
    script.src = address;
    return script;
  }
}
