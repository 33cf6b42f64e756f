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
 * The programme of the current host and language. Views read the signal `definition`; requests use
 * `getSettingOnce`, which completes.
 */
@Injectable({ providedIn: 'root' })
export class SettingsService {
  private readonly document = inject(DOCUMENT);
  private readonly nativeShell = inject(NativeShellService);

  readonly setting$ = new BehaviorSubject<PublishedSetting | null>(null);
  readonly apiKey$ = new BehaviorSubject<string | null>(null);

  /** Undefined until the API has answered. */
  readonly definition = toSignal(
    this.getSetting().pipe(map(({ definition }): ProgramDefinition => definition)),
  );

  /** Waits for the setting, emits it once and completes. */
  getSettingOnce(): Observable<PublishedSetting> {
    return this.getSetting().pipe(take(1));
  }

  /** Emits the setting and its changes. Does not complete. */
  getSetting(): Observable<PublishedSetting> {
    return this.setting$.pipe(filter(isPresent));
  }

  /** The programme's API key. Does not complete. */
  getApiKey(): Observable<string> {
    return this.apiKey$.pipe(filter(isPresent));
  }

  setSetting(setting: PublishedSetting): void {
    this.setting$.next(setting);
    this.apiKey$.next(setting.apiKey);
  }

  /** The first setting for the current host or phone platform. */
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
