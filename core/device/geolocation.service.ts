import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { catchError, defer, map, Observable, of, switchMap, timeout as endAfter } from 'rxjs';
import { NativeShellService } from '../native/native-shell.service';
import { SettingsService } from '../programme/settings.service';

type Coordinates = Pick<GeolocationCoordinates, 'latitude' | 'longitude'>;

export interface GeolocationResult {
  coordinates: Coordinates;
  /** Translation keys of the reason, if this is not the device's position */
  error?: { title: string; desc: string };
}

const DEFAULT_TIMEOUT = 3000;

const UNKNOWN_POSITION = {
  title: 'ZELBO.partner.storelocator.defaultLocation.title',
  desc: 'ZELBO.partner.storelocator.defaultLocation.description',
};

/** Position of the device. Not requested if the programme has no store locator. */
@Injectable({ providedIn: 'root' })
export class GeolocationService {
  private readonly device = inject(DOCUMENT).defaultView?.navigator.geolocation;
  private readonly settings = inject(SettingsService);
  private readonly shell = inject(NativeShellService);

  /** `timeout` in milliseconds */
  getCurrentPosition(timeout = DEFAULT_TIMEOUT): Observable<{ coords: Coordinates }> {
    return this.settings.getSettingOnce().pipe(
      switchMap(({ definition }) => {
        if (!definition.modules?.['store_locator']?.is_enabled) {
          throw refusal('The store locator module is disabled for this program');
        }
        const limit = timeout > 0 ? timeout : DEFAULT_TIMEOUT;
        const position$: Observable<{ coords: Coordinates }> = this.shell.isNativeApp()
          ? defer(() => this.shell.getPosition(limit))
          : this.askBrowser(limit);
        // The browser's own timeout starts only after the permission prompt.
        return position$.pipe(endAfter(limit));
      }),
    );
  }

  /** Never fails: emits `fallback` if the position is unavailable. */
  getCurrentCoordinates({ lat, lng }: { lat: number; lng: number }): Observable<GeolocationResult> {
    return this.getCurrentPosition().pipe(
      map(({ coords }) => ({ coordinates: coords })),
      catchError(() =>
        of({ coordinates: { latitude: lat, longitude: lng }, error: UNKNOWN_POSITION }),
      ),
    );
  }

  private askBrowser(timeout: number): Observable<GeolocationPosition> {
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
        { timeout },
      );
    });
  }
}

const refusal = (message: string) => ({ error: { code: 2, message } });
