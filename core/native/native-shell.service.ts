import { DOCUMENT } from '@angular/common';
import { inject, Injectable, InjectionToken, Injector } from '@angular/core';
import type { AppState } from '@capacitor/app';
import { BehaviorSubject, Subject } from 'rxjs';
import type { PhotoOptions } from './phone';
import { RouterHistoryService } from './router-history.service';

/** Deployment stages that show the app's version */
const TEST_STAGES = ['dev', 'testing'];

export type Platform = 'ios' | 'android' | 'web';

export interface ListenerHandle {
  remove(): void;
}

type Phone = typeof import('./phone');

/** Loads the phone's plug-ins; used in the phone shell only. */
export const PHONE = new InjectionToken<() => Promise<Phone>>('PHONE', {
  factory: () => () => import('./phone'),
});

/** The platform, and access to the phone's plug-ins in the phone shell. */
@Injectable({ providedIn: 'root' })
export class NativeShellService {
  private readonly document = inject(DOCUMENT);
  private readonly fetchPhone = inject(PHONE);
  /** Injects the history lazily: this service is created before the router. */
  private readonly injector = inject(Injector);

  /** Null until `setPlatformInfo` has run. */
  readonly platform$ = new BehaviorSubject<Platform | null>(null);

  /** Null outside the test stages. */
  readonly versionNumber$ = new BehaviorSubject<string | null>(null);

  /** The app returns to the foreground. Phone shell only. */
  readonly returns$ = new Subject<void>();

  setPlatformInfo(): void {
    // The shell defines it before the site starts.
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
    this.tryCall(({ App }) => App.addListener('backButton', () => void this.goBack(history)));
    this.tryCall(({ App }) => App.addListener('resume', () => this.returns$.next()));
    this.tryCall(({ SplashScreen }) => SplashScreen.hide());
  }

  removeAllListeners(): void {
    this.tryCall(({ App }) => App.removeAllListeners());
  }

  async getPlatformInfo(env: string): Promise<void> {
    if (!TEST_STAGES.includes(env)) return;
    const version = await this.getVersion();
    if (version) this.versionNumber$.next(`${version}-${env}`);
  }

  /** Null in a browser, and if the shell gives no version. */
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

  /** Opens an address in the in-app browser. */
  async openUrl(url: string): Promise<void> {
    const { Browser } = await this.fetchPhone();
    await Browser.open({ url });
  }

  /** Closes the in-app browser. Not every platform can. */
  closeBrowser(): void {
    this.tryCall(({ Browser }) => Browser.close());
  }

  listenOnBrowserFinished(listener: () => void): ListenerHandle {
    return this.listen(({ Browser }) => Browser.addListener('browserFinished', listener));
  }

  listenOnAppStateChange(listener: (state: AppState) => void): ListenerHandle {
    return this.listen(({ App }) => App.addListener('appStateChange', listener));
  }

  /** Opens an external page: in the phone shell in the in-app browser, else in this or a new tab. */
  openOutside(url: string, target: '_self' | '_blank'): void {
    // The address comes from the API: allow web pages only.
    if (!/^https?:\/\//i.test(url)) return;
    if (this.isNativeApp()) {
      this.openUrl(url).catch(() => undefined);
    } else {
      this.document.defaultView?.open(url, target, target === '_blank' ? 'noopener' : undefined);
    }
  }

  /** The photo as a data URL. Fails in browsers, and if no photo is taken. */
  async getPhoto(options: PhotoOptions): Promise<{ dataUrl?: string }> {
    if (!this.isNativeApp()) throw new Error('There is no camera.');
    return (await this.fetchPhone()).getPhoto(options);
  }

  /** With high accuracy. `timeout` in milliseconds. */
  async getPosition(timeout: number): Promise<{ coords: { latitude: number; longitude: number } }> {
    return (await this.fetchPhone()).getPosition(timeout);
  }

  /** See `savePdf` in `phone.ts`. */
  async savePdf(pdf: string, name: string): Promise<string> {
    return (await this.fetchPhone()).savePdf(pdf, name);
  }

  /** See `openPdf` in `phone.ts`. */
  async openPdf(filePath: string): Promise<void> {
    await (await this.fetchPhone()).openPdf(filePath);
  }

  /** For the phone's back button, which closes the app on the member home. */
  private async goBack(history: RouterHistoryService): Promise<void> {
    if (this.closeTopLayer()) return;
    if (history.currentUrl$.value?.includes('/home-connected')) {
      this.tryCall(({ App }) => App.exitApp());
    } else if (!(await history.goBack())) {
      this.document.defaultView?.history.back();
    }
  }

  /**
   * Presses Escape, which closes the top dialog, or else an open menu, search or list. What closes cancels the
   * event. True also for a dialog that stays.
   */
  private closeTopLayer(): boolean {
    const escape = new KeyboardEvent('keydown', {
      key: 'Escape',
      // The dialogs' library reads the code.
      keyCode: 27,
      bubbles: true,
      cancelable: true,
    });
    const { activeElement, body } = this.document;
    const hasDialog = !!this.document.querySelector('[role=dialog]');
    // The page below a dialog that stays must not change.
    if (hasDialog) {
      body.addEventListener('keydown', (event) => event.stopPropagation(), { once: true });
    }
    return !(activeElement ?? body).dispatchEvent(escape) || hasDialog;
  }

  /** For optional calls: a no-op in browsers, and failures are ignored. */
  private tryCall(call: (phone: Phone) => Promise<unknown>): void {
    if (!this.isNativeApp()) return;
    this.fetchPhone()
      .then(call)
      .catch(() => undefined);
  }

  /** The listener can be removed before the shell has registered it. */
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
