import { DOCUMENT } from '@angular/common';
import { inject, Injectable, Injector } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import { RouterHistoryService } from './router-history.service';

/** Where testers must be able to tell one version of the app from the next. */
const TEST_STAGES = ['dev', 'testing'];

export type Platform = 'ios' | 'android' | 'web';

/** Where the phone keeps a file. */
interface StoredFile {
  path: string;
  directory: string;
}

/** What the member reads while choosing a photo, and what becomes of it. */
export interface PhotoOptions {
  quality: number;
  height: number;
  allowEditing: boolean;
  resultType: 'dataUrl';
  promptLabelHeader: string;
  promptLabelCancel: string;
  promptLabelPhoto: string;
  promptLabelPicture: string;
}

interface AppState {
  /** In front of the other apps */
  isActive: boolean;
}

export interface ListenerHandle {
  remove(): void;
}

/** What the phone shell puts on the page before the site starts. */
interface ShellBridge {
  getPlatform?: () => string;
  Plugins?: {
    App?: {
      addListener(event: 'backButton', listener: () => void): unknown;
      addListener(
        event: 'appStateChange',
        listener: (state: AppState) => void,
      ): Promise<ListenerHandle>;
      removeAllListeners(): Promise<void>;
      exitApp(): Promise<void>;
      getInfo(): Promise<{ version: string }>;
    };
    Camera?: { getPhoto(options: PhotoOptions): Promise<{ dataUrl?: string }> };
    Browser?: {
      open(options: { url: string }): Promise<void>;
      /** Missing on some platforms */
      close?: () => Promise<void>;
      addListener(event: 'browserFinished', listener: () => void): Promise<ListenerHandle>;
    };
    SplashScreen?: { hide(): Promise<void> };
    Filesystem?: {
      downloadFile(file: StoredFile & { url: string }): Promise<{ path?: string }>;
      writeFile(file: StoredFile & { data: string }): Promise<{ uri: string }>;
    };
    FileOpener?: { open(file: { filePath: string; contentType: string }): Promise<void> };
  };
}

/** A listener that can be removed before the shell has answered. */
const handleOf = (registration: Promise<ListenerHandle> | undefined): ListenerHandle => ({
  remove: () => void registration?.then((handle) => handle.remove()).catch(() => undefined),
});

/** Tells whether the site runs in a browser or in the phone shell, and on which platform. */
@Injectable({ providedIn: 'root' })
export class NativeShellService {
  private readonly document = inject(DOCUMENT);
  /** The history is fetched from it when needed: settings are chosen before there is a router. */
  private readonly injector = inject(Injector);

  /** Null until the shell has been asked. */
  readonly platform$ = new BehaviorSubject<Platform | null>(null);

  /** The app's version on the phones of testers; null everywhere else. */
  readonly versionNumber$ = new BehaviorSubject<string | null>(null);

  setPlatformInfo(): void {
    const answer = this.bridge()?.getPlatform?.();
    const platform: Platform = answer === 'ios' || answer === 'android' ? answer : 'web';
    this.platform$.next(platform);
    this.document.documentElement.classList.add(`plt-${platform}`);
  }

  /** Called once, before the first navigation. */
  start(): void {
    const history = this.injector.get(RouterHistoryService);
    history.watchForRoutesChanges();
    if (!this.isNativeApp()) return;
    const { App, SplashScreen } = this.bridge()?.Plugins ?? {};
    App?.addListener('backButton', () => void this.goBack(history));
    SplashScreen?.hide().catch(() => undefined);
  }

  removeAllListeners(): void {
    this.bridge()
      ?.Plugins?.App?.removeAllListeners()
      .catch(() => undefined);
  }

  /** Asks the phone shell for the version to show on this stage of the deployment. */
  async getPlatformInfo(env: string): Promise<void> {
    if (!this.isNativeApp() || !TEST_STAGES.includes(env)) return;
    // A shell that does not tell leaves the page without a version, and nothing else.
    const app = await this.bridge()
      ?.Plugins?.App?.getInfo()
      .catch(() => undefined);
    if (app) this.versionNumber$.next(`${app.version}-${env}`);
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
    await this.bridge()?.Plugins?.Browser?.open({ url });
  }

  /** Fails where no photo is taken. */
  async getPhoto(options: PhotoOptions): Promise<{ dataUrl?: string }> {
    const camera = this.bridge()?.Plugins?.Camera;
    if (!camera) throw new Error('There is no camera.');
    return camera.getPhoto(options);
  }

  /** Closes that browser, where the platform lets it. */
  closeBrowser(): void {
    this.bridge()
      ?.Plugins?.Browser?.close?.()
      .catch(() => undefined);
  }

  listenOnBrowserFinished(listener: () => void): ListenerHandle {
    return handleOf(this.bridge()?.Plugins?.Browser?.addListener('browserFinished', listener));
  }

  listenOnAppStateChange(listener: (state: AppState) => void): ListenerHandle {
    return handleOf(this.bridge()?.Plugins?.App?.addListener('appStateChange', listener));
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

  /** Keeps a PDF, given by its address or in base 64, among the phone's documents and shows it. */
  async saveAndOpen(pdf: string, name: string): Promise<void> {
    const { Filesystem, FileOpener } = this.bridge()?.Plugins ?? {};
    const file = { path: name, directory: 'DOCUMENTS' };
    const filePath = /^https?:/i.test(pdf)
      ? (await Filesystem?.downloadFile({ ...file, url: pdf }))?.path
      : (await Filesystem?.writeFile({ ...file, data: pdf }))?.uri;
    if (filePath) await FileOpener?.open({ filePath, contentType: 'application/pdf' });
  }

  /** The phone's own back button. It leaves the app from the member home. */
  private async goBack(history: RouterHistoryService): Promise<void> {
    if (history.currentUrl$.value?.includes('/home-connected')) {
      await this.bridge()
        ?.Plugins?.App?.exitApp()
        .catch(() => undefined);
    } else if (!(await history.goBack())) {
      this.document.defaultView?.history.back();
    }
  }

  private bridge(): ShellBridge | undefined {
    return (this.document.defaultView as { Capacitor?: ShellBridge } | null)?.Capacitor;
  }
}
