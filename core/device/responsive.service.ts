import { BreakpointObserver } from '@angular/cdk/layout';
import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import {
  debounceTime,
  distinctUntilChanged,
  fromEvent,
  map,
  of,
  shareReplay,
  startWith,
  type Observable,
} from 'rxjs';

/** Window width: `xs` up to 767 px, `sm` up to 1199 px, `xl` above. */
export type ResponsiveSize = 'xs' | 'sm' | 'xl';
export type Device = 'mobile' | 'tablet' | 'smarttv' | 'desktop';
export type Orientation = 'portrait' | 'landscape';

const XL = '(min-width: 1200px)';
const SM = '(min-width: 768px)';

/** The first matching name: the order of the tests matters. */
function firstMatch<T extends string>(agent: string, tests: readonly [T, RegExp][]): T | null {
  return tests.find(([, test]) => test.test(agent))?.[0] ?? null;
}

const BROWSERS = [
  ['ie', /msie|trident|edg/],
  ['opera', /opr\/|opera/],
  ['yandex', /yabrowser/],
  ['silk', /silk/],
  ['firefox', /firefox|fxios/],
  ['chrome', /chrome|crios|chromium/],
  ['safari', /safari/],
] as const satisfies [string, RegExp][];

const TABLETS = [
  ['Ipad', /ipad/],
  ['Kindle', /kindle|silk(?!.*mobile)/],
  ['Android', /android(?!.*mobile)/],
  ['Generic Tablet', /tablet|playbook/],
] as const satisfies [string, RegExp][];

const MOBILES = [
  ['Windows Phone', /windows phone|iemobile/],
  ['Iphone', /iphone|ipod/],
  ['Android', /android.*mobile/],
  ['Blackberry', /blackberry|bb10/],
  ['Generic Mobile', /mobile/],
] as const satisfies [string, RegExp][];

const DESKTOPS = [
  ['Windows', /windows nt/],
  ['Mac', /macintosh|mac os x/],
  ['Firefox OS', /\((?:mobile|tablet); .*rv:/],
  ['Linux', /linux|x11/],
] as const satisfies [string, RegExp][];

const SMART_TV = /smart-?tv|googletv|appletv|hbbtv|netcast|tizen.*tv|web0s/;
const BOT = /bot|crawl|spider|slurp|headless.*prerender|lighthouse/;

/**
 * Window size, device type and browser. They are independent: a narrow desktop window is `xs`, but
 * no phone.
 */
@Injectable({ providedIn: 'root' })
export class ResponsiveService {
  private readonly window = inject(DOCUMENT).defaultView;
  private readonly agent = (this.window?.navigator.userAgent ?? '').toLowerCase();
  private readonly breakpoints = inject(BreakpointObserver);

  private readonly size$ = this.breakpoints.observe([XL, SM]).pipe(
    debounceTime(100),
    // The first render needs a value without delay.
    startWith(null),
    map(() => this.currentSize()),
    distinctUntilChanged(),
    shareReplay({ bufferSize: 1, refCount: false }),
  );

  readonly size = toSignal(this.size$, { requireSync: true });

  /** Emits the current size, then every change. */
  getResponsiveSize(): Observable<ResponsiveSize> {
    return this.size$;
  }

  isInSizes(sizes: readonly string[]): boolean {
    return sizes.includes(this.currentSize());
  }

  getDevice(): Observable<Device | null> {
    return of(this.device());
  }

  isMobile(): boolean {
    return this.getMobile() !== null;
  }

  isTablet(): boolean {
    return this.getTablet() !== null;
  }

  isSmartTV(): boolean {
    return SMART_TV.test(this.agent);
  }

  isDesktop(): boolean {
    return this.device() === 'desktop';
  }

  isBot(): boolean {
    return BOT.test(this.agent);
  }

  getOrientation(): Observable<Orientation> {
    if (!this.window || !(this.isMobile() || this.isTablet())) return of('landscape');
    const view = this.window;
    return fromEvent(view, 'resize').pipe(
      startWith(null),
      map((): Orientation => (view.innerHeight > view.innerWidth ? 'portrait' : 'landscape')),
      distinctUntilChanged(),
    );
  }

  isMobileOrTabletPortrait(): Observable<boolean> {
    return this.getOrientation().pipe(
      map((orientation) => this.isMobile() || (this.isTablet() && orientation === 'portrait')),
    );
  }

  /** "chrome", "firefox", "ie" (also Edge), "safari", "opera", "silk", "yandex" or "NA" */
  browserName(): string {
    return firstMatch(this.agent, BROWSERS) ?? 'NA';
  }

  getBrowser(): Observable<string> {
    return of(this.browserName());
  }

  getUserAgent(): string {
    return this.agent;
  }

  getMobile(): string | null {
    return this.isTablet() ? null : firstMatch(this.agent, MOBILES);
  }

  getTablet(): string | null {
    return firstMatch(this.agent, TABLETS);
  }

  getDesktop(): string | null {
    return this.isTablet() || this.isMobile() ? null : firstMatch(this.agent, DESKTOPS);
  }

  standardDevice(): string | null {
    switch (this.getTablet() ?? this.getMobile()) {
      case 'Iphone':
        return 'iphone';
      case 'Ipad':
        return 'ipad';
      case 'Windows Phone':
        return 'windows phone';
      case 'Android':
        return this.isTablet() ? 'android tablet' : 'android mobile';
      default:
        return null;
    }
  }

  private device(): Device | null {
    if (this.isMobile()) return 'mobile';
    if (this.isTablet()) return 'tablet';
    if (this.isSmartTV()) return 'smarttv';
    return this.getDesktop() ? 'desktop' : null;
  }

  private currentSize(): ResponsiveSize {
    if (this.breakpoints.isMatched(XL)) return 'xl';
    return this.breakpoints.isMatched(SM) ? 'sm' : 'xs';
  }
}
