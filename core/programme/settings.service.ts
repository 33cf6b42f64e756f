import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, filter, map, take, type Observable } from 'rxjs';
import { NativeShellService } from '../native/native-shell.service';
import type { ProgramSetting, PublishedSetting } from './environment';
import type { PointOfContactSetting } from './point-of-contact.model';
import type { ProgramDefinition } from './program-definition.model';

const isPresent = <T>(value: T | null): value is T => value !== null;

/**
 * Publishes the programme of this host and language, once its definition has arrived. Views read
 * `definition`; whoever goes on from the programme to a request or an answer takes `getSettingOnce`.
 */
@Injectable({ providedIn: 'root' })
export class SettingsService {
  private readonly document = inject(DOCUMENT);
  private readonly nativeShell = inject(NativeShellService);

  readonly setting$ = new BehaviorSubject<PublishedSetting | null>(null);
  readonly apiKey$ = new BehaviorSubject<string | null>(null);

  /** The programme as the API describes it; undefined until it has arrived. */
  readonly definition = toSignal(
    this.getSetting().pipe(map(({ definition }): ProgramDefinition => definition)),
  );

  /** The published setting, given once: waits for it, then completes. */
  getSettingOnce(): Observable<PublishedSetting> {
    return this.getSetting().pipe(take(1));
  }

  /** The published setting and every later one. Never completes. */
  getSetting(): Observable<PublishedSetting> {
    return this.setting$.pipe(filter(isPresent));
  }

  /** The published programme key, under the same rules as `getSetting`. */
  getApiKey(): Observable<string> {
    return this.apiKey$.pipe(filter(isPresent));
  }

  setSetting(setting: PublishedSetting): void {
    this.setting$.next(setting);
    this.apiKey$.next(setting.apiKey);
  }

  /** The first setting, in list order, for the phone's platform or the page's host. */
  getSettingFromProgramSettings(
    settings: readonly ProgramSetting[],
    currentLang: string,
  ): ProgramSetting | null {
    const hosts = [this.document.location.hostname];
    if (this.nativeShell.isIos()) hosts.push('ios');
    if (this.nativeShell.isAndroid()) hosts.push('android');
    return (
      settings.find(({ hostname, locale }) => locale === currentLang && hosts.includes(hostname)) ??
      null
    );
  }

  getSettingFromPointOfContactSettings(
    settings: readonly PointOfContactSetting[],
    env: keyof PointOfContactSetting['hostname'],
    hostname: string,
  ): PointOfContactSetting | null {
    return settings.find((setting) => setting.hostname[env] === hostname) ?? null;
  }
}
