import { DOCUMENT } from '@angular/common';
import { inject, Injectable, InjectionToken, Injector } from '@angular/core';
import type { AppState } from '@capacitor/app';
import { BehaviorSubject, Subject } from 'rxjs';
import type { PhotoOptions } from './phone';
import { RouterHistoryService } from './router-history.service';

/** Where testers must be able to tell one version of the app from the next. */
const TEST_STAGES = ['dev', 'testing'];

export type Platform = 'ios' | 'android' | 'web';

export interface ListenerHandle {
  remove(): void;
}

type Phone = typeof import('./phone');

/** Fetches what the phone can do. Only asked in the phone shell. */
export const PHONE = new InjectionToken<() => Promise<Phone>>('PHONE', {
  factory: () => () => import('./phone'),
});

/** Tells whether the site runs in a browser or in the phone shell, and passes on what the phone can do. */
@Injectable({ providedIn: 'root' })
export class NativeShellService {
  private readonly document = inject(DOCUMENT);
  private readonly fetchPhone = inject(PHONE);
  /** The history is fetched from it when needed: settings are chosen before there is a router. */
  private readonly injector = inject(Injector);

  /** Null until the shell has been asked. */
  readonly platform$ = new BehaviorSubject<Platform | null>(null);

  /** The app's version on the phones of testers; null everywhere else. */
  readonly versionNumber$ = new BehaviorSubject<string | null>(null);

  /** Each time that the member comes back to the app. A browser tells it in its own ways. */
  readonly returns$ = new Subject<void>();

  setPlatformInfo(): void {
    // The shell puts it on the page before the site starts.
    const { Capacitor } = this.document.defaultView as {
      Capacitor?: { getPlatform?: () => string };
    };
    const answer = Capacitor?.getPlatform?.();
    const platform: Platform = answer === 'ios' || answer === 'android' ? answer : 'web';
    this.platform$.next(platform);
    this.document.documentElement.classList.add(`plt-${platform}`);
  }

  /** Called once, before the first navigation. */
  start(): void {
    const history = this.injector.get(RouterHistoryService);
    history.watchForRoutesChanges();
    this.tell(({ App }) => App.addListener('backButton', () => void this.goBack(history)));
    this.tell(({ App }) => App.addListener('resume', () => this.returns$.next()));
    this.tell(({ SplashScreen }) => SplashScreen.hide());
  }

  removeAllListeners(): void {
    this.tell(({ App }) => App.removeAllListeners());
  }

  /** Asks the phone shell for the version to show on this stage of the deployment. */
  async getPlatformInfo(env: string): Promise<void> {
    if (!TEST_STAGES.includes(env)) return;
    const version = await this.getVersion();
    if (version) this.versionNumber$.next(`${version}-${env}`);
  }

  /** The app's version; null in a browser, and where the shell does not tell. */
  async getVersion(): Promise<string | null> {
    if (!this.isNativeApp()) return null;
    try {
      const { App } = await this.fetchPhone();
      return (await App.getInfo()).version;
    } catch {
      return null;
    }
  }

  isIos(): boolean {
    return this.platform$.value === 'ios';
  }

  isAndroid(): boolean {
    return this.platform$.value === 'android';
  }

  isNativeApp(): boolean {
    return this.isIos() || this.isAndroid();
  }

  /** Opens an address in the shell's own browser, above the site. */
  async openUrl(url: string): Promise<void> {
    const { Browser } = await this.fetchPhone();
    await Browser.open({ url });
  }

  /** Closes that browser, where the platform lets it. */
  closeBrowser(): void {
    this.tell(({ Browser }) => Browser.close());
  }

  listenOnBrowserFinished(listener: () => void): ListenerHandle {
    return this.listen(({ Browser }) => Browser.addListener('browserFinished', listener));
  }

  listenOnAppStateChange(listener: (state: AppState) => void): ListenerHandle {
    return this.listen(({ App }) => App.addListener('appStateChange', listener));
  }

  /** Opens a page of somebody else, in the shell's browser or else in this window or a new one. */
  openOutside(url: string, target: '_self' | '_blank'): void {
    // The address comes from an answer: nothing but a page of the web may open.
    if (!/^https?:\/\//i.test(url)) return;
    if (this.isNativeApp()) {
      this.openUrl(url).catch(() => undefined);
    } else {
      this.document.defaultView?.open(url, target, target === '_blank' ? 'noopener' : undefined);
    }
  }

  /** The photo as the address of its data. Fails where none is taken, as in every browser. */
  async getPhoto(options: PhotoOptions): Promise<{ dataUrl?: string }> {
    if (!this.isNativeApp()) throw new Error('There is no camera.');
    return (await this.fetchPhone()).getPhoto(options);
  }

  /** Where the phone is, as exactly as it can tell. `timeout` in milliseconds. */
  async getPosition(timeout: number): Promise<{ coords: { latitude: number; longitude: number } }> {
    return (await this.fetchPhone()).getPosition(timeout);
  }

  /** Keeps a PDF, given by its address or in base 64, among the phone's documents and shows it. */
  async saveAndOpen(pdf: string, name: string): Promise<void> {
    await (await this.fetchPhone()).saveAndOpen(pdf, name);
  }

  /** The phone's own back button. It leaves the app from the member home. */
  private async goBack(history: RouterHistoryService): Promise<void> {
    if (history.currentUrl$.value?.includes('/home-connected')) {
      this.tell(({ App }) => App.exitApp());
    } else if (!(await history.goBack())) {
      this.document.defaultView?.history.back();
    }
  }

  /** For what the site can do without: in a browser nobody is told, and a refusal changes nothing. */
  private tell(say: (phone: Phone) => Promise<unknown>): void {
    if (!this.isNativeApp()) return;
    this.fetchPhone()
      .then(say)
      .catch(() => undefined);
  }

  /** Can be removed before the shell has answered. */
  private listen(add: (phone: Phone) => Promise<ListenerHandle>): ListenerHandle {
    const handle = this.isNativeApp() ? this.fetchPhone().then(add) : undefined;
    handle?.catch(() => undefined);
    return {
      remove: () =>
        void handle?.then(
          (listener) => listener.remove(),
          () => undefined,
        ),
    };
  }
}
