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

/** Tells the programme API's error logger what went wrong on this page. */
@Injectable({ providedIn: 'root' })
export class NotificationService {
  private readonly api = inject(ProgrammeApi);
  private readonly router = inject(Router);
  private readonly settings = inject(SettingsService);
  private readonly responsive = inject(ResponsiveService);

  readonly version = '1.0.3';
  readonly apiUrl = inject(ENVIRONMENT).apiUrl;
  readonly appName = inject(ENVIRONMENT).appName;

  /** When the last report left; not set until reports are allowed. */
  lastErrorDate?: Date;

  /** Nothing is sent without a stack trace: nobody could find the fault. */
  notify(error: unknown): void {
    const { name, message, stack } = (error ?? {}) as Partial<Error>;
    if (name && message && stack) {
      this.sendAlert({ name, message, stack }, this.settings.setting$.value);
    }
  }

  sendAlert({ name, message, stack }: Error, setting: ProgramSetting | null): void {
    this.lastErrorDate = new Date();
    const key = setting?.apiKey ? `/${setting.apiKey}` : '';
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
      // A report that cannot be sent is lost: reporting that would not end.
      .subscribe({ error: () => undefined });
  }
}
