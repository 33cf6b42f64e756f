import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

export type Platform = 'ios' | 'android' | 'web';

/** What the phone shell puts on the page before the site starts. */
interface ShellBridge {
  getPlatform?: () => string;
}

/** Tells whether the site runs in a browser or in the phone shell, and on which platform. */
@Injectable({ providedIn: 'root' })
export class NativeShellService {
  private readonly document = inject(DOCUMENT);

  /** Null until the shell has been asked. */
  readonly platform$ = new BehaviorSubject<Platform | null>(null);

  setPlatformInfo(): void {
    const bridge = (this.document.defaultView as { Capacitor?: ShellBridge } | null)?.Capacitor;
    const answer = bridge?.getPlatform?.();
    const platform: Platform = answer === 'ios' || answer === 'android' ? answer : 'web';
    this.platform$.next(platform);
    this.document.documentElement.classList.add(`plt-${platform}`);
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
}
