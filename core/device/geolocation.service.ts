import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { catchError, map, Observable, of, switchMap } from 'rxjs';
import { NativeShellService } from '../native/native-shell.service';
import { SettingsService } from '../programme/settings.service';

/** A place for the map */
export interface GeolocationResult {
  coordinates: Pick<GeolocationCoordinates, 'latitude' | 'longitude'>;
}

const PATIENCE = 3000;

/** Where the device is. Programmes without a map do not ask. */
@Injectable({ providedIn: 'root' })
export class GeolocationService {
  private readonly device = inject(DOCUMENT).defaultView?.navigator.geolocation;
  private readonly settings = inject(SettingsService);
  private readonly shell = inject(NativeShellService);

  /** `timeout` in milliseconds */
  getCurrentPosition(timeout = PATIENCE): Observable<GeolocationPosition> {
    return this.settings.getSettingOnce().pipe(
      switchMap(({ definition }) => {
        if (!definition.modules?.['store_locator']?.is_enabled) {
          throw refusal('The store locator module is disabled for this program');
        }
        return this.ask(timeout > 0 ? timeout : PATIENCE);
      }),
    );
  }

  /** Never fails: without the device's own place, the map shows the `fallback`. */
  getCurrentCoordinates({ lat, lng }: { lat: number; lng: number }): Observable<GeolocationResult> {
    return this.getCurrentPosition().pipe(
      map(({ coords }) => ({ coordinates: coords })),
      catchError(() => of({ coordinates: { latitude: lat, longitude: lng } })),
    );
  }

  private ask(timeout: number): Observable<GeolocationPosition> {
    return new Observable((observer) => {
      if (!this.device) {
        observer.error(refusal('This web browser does not support HTML5 Geolocation'));
        return;
      }
      this.device.getCurrentPosition(
        (position) => {
          observer.next(position);
          observer.complete();
        },
        (error) => observer.error(error),
        { timeout, enableHighAccuracy: this.shell.isNativeApp() },
      );
    });
  }
}

const refusal = (message: string) => ({ error: { code: 2, message } });
