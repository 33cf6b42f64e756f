/*
 * Sends errors to the error logger as encoded fields, together with the screen size, device,
 * browser and route. notify drops incomplete errors and adds the current setting; sendAlert notes
 * the time and sends the request. ErrorHandlerService reads that time to space out the reports.
 * The route, message and stack pass through reportedAddress first, which replaces tokens in
 * addresses.
 */
import { HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { combineLatest, switchMap, take } from 'rxjs';
import { reportedAddress } from '../addresses/reported-address';
import { ResponsiveService } from '../device/responsive.service';
import { ENVIRONMENT, type ProgramSetting } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';
import { ProgrammeApi } from '../api/programme-api';
import { WebHttpUrlEncodingCodec } from '../api/web-http-url-encoding-codec';

/** Reports errors to the programme API's error logger. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly api = inject(ProgrammeApi);
  private readonly router = inject(Router);
  private readonly settings = inject(SettingsService);
  private readonly responsive = inject(ResponsiveService);

  readonly version = '1.0.3';
  readonly apiUrl = inject(ENVIRONMENT).apiUrl;
  readonly appName = inject(ENVIRONMENT).appName;

  /** Time of the last report; undefined until reports are enabled. */
  lastErrorDate?: Date;

  /** Ignores errors without a stack trace. */
  notify(error: unknown): void {
    // The fallback is needed because destructuring null or undefined would throw.
    const { name, message, stack } = (error ?? {}) as Partial<Error>;
    if (name && message && stack) {
      this.sendAlert({ name, message, stack }, this.settings.setting$.value);
    }
  }

  sendAlert({ name, message, stack }: Error, setting: ProgramSetting | null): void {
    // Set before the request, which may have to wait, so that errors following closely are already
    // held off.
    this.lastErrorDate = new Date();
    // The key 'sample-key' leads to /fr/sample-key/front/error/logger; without a key the segment
    // is left out: /fr/front/error/logger.
    const key = setting?.apiKey ? `/${setting.apiKey}` : '';
    // Waits until all three have a value, then takes just one set. Otherwise a later change, such
    // as a new window size, would send the same error again.
    combineLatest([
      this.responsive.getResponsiveSize(),
      this.responsive.getDevice(),
      this.responsive.getBrowser(),
    ])
      .pipe(
        take(1),
        switchMap(([size, device, browser]) =>
          this.api.report(
            `${this.apiUrl}/fr${key}/front/error/logger`,
            new HttpParams({
              encoder: new WebHttpUrlEncodingCodec(),
              fromObject: {
                site: this.appName,
                size,
                device: device ?? '',
                browser,
                route: reportedAddress(this.router.url),
                version: this.version,
                name,
                message: reportedAddress(message),
                stack: reportedAddress(stack ?? ''),
              },
            }),
          ),
        ),
      )
      // Reporting a failed report would loop.
      .subscribe({ error: () => undefined });
  }
}
