/*
 * Sorts uncaught errors into three groups. Failed HTTP requests are kept out of the console,
 * missing chunks lead to a reload through NewVersionService, and the rest go to
 * NotificationService unless they are known or come too soon. The time of the last report lives in
 * NotificationService: initDateLastError sets it first, and each report renews it.
 */
import { DOCUMENT } from '@angular/common';
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable, Injector, type ErrorHandler } from '@angular/core';
import { isMissingPiece, NewVersionService } from './new-version.service';
import { NotificationService } from './notification.service';

/** Minimum time between two reports, in seconds. */
const INTERVAL = 5;

/** Messages that are not reported: they come from devices, browsers or libraries. */
const KNOWN_ISSUES = [
  'Not implemented on web.',
  'documentClickListener',
  'RangeError',
  'Maximum call stack size exceeded',
  'QuotaExceededError',
  '504 Gateway Timeout',
  'No available storage method found',
  'Espace pile insuffisant',
  'Uncaught (in promise): Timeout',
  'Timeout has occurred',
  '_leaflet_pos',
  'ServiceWorkerContainer',
  'Rejected',
  'The operation is insecure',
  'Error retrieving icon',
  'Could not load "places_impl"',
  'Database deleted by request of the user',
  'User cancelled photos app',
  'No reCAPTCHA clients exist',
  '<svg> tag not found',
  'Failed to initialize WebGL.',
  "Cannot read properties of undefined (reading 't')",
  'Attempt to delete range from database without an in-progress',
  "undefined is not an object (evaluating 'this.getPane().appendChild')",
];

/** Logs uncaught errors, and reports them to the API. */
@Injectable({ providedIn: 'root' })
export class ErrorHandlerService implements ErrorHandler {
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  private readonly newVersion = inject(NewVersionService);

  /** Enables reports. Earlier errors are only logged. */
  initDateLastError(): void {
    // Dated one interval back, so that the very first error is due: enabled at 12:00:10, it says
    // 12:00:05.
    this.notifications.lastErrorDate = new Date(Date.now() - INTERVAL * 1000);
  }

  handleError(error: unknown): void {
    // A failure in here, such as a dependency that cannot be created, is logged instead of thrown
    // out of the error handler.
    try {
      if (error instanceof HttpErrorResponse) {
        if (this.isOnline && error.status >= 500) this.notifications.notify(error);
        return;
      }
      console.error(error);
      // Anything can be thrown, even undefined or a text; without a message this gives an empty
      // string.
      const message = String((error as Partial<Error> | null | undefined)?.message ?? '');
      // Comes before the interval check, so a missing chunk reloads the page even during the pause
      // after a report.
      if (isMissingPiece(error)) {
        // Reads the address when the reload happens, as the visitor may have changed page during
        // the wait.
        const reload = () => this.newVersion.open(this.document.location.href);
        // A deferred part of the page is not urgent.
        if (message.includes('NG0750')) this.newVersion.whenNothingIsTyped().subscribe(reload);
        else reload();
      } else if (
        this.isReportDue() &&
        message !== 'undefined' &&
        !KNOWN_ISSUES.some((issue) => message.includes(issue))
      ) {
        this.notifications.notify(error);
      }
    } catch (failure) {
      console.error(failure);
    }
  }

  /** Injected lazily: the error handler is created before the reporter's dependencies. */
  private get notifications(): NotificationService {
    return this.injector.get(NotificationService);
  }

  private get isOnline(): boolean {
    return this.document.defaultView?.navigator.onLine !== false;
  }

  /**
   * With a last report at second 10, an error at 14.9 is too early and one at 15 is due.
   */
  private isReportDue(): boolean {
    const last = this.notifications.lastErrorDate;
    return last !== undefined && Date.now() - INTERVAL * 1000 >= last.getTime();
  }
}
