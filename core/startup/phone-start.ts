/*
 * Connects `unsaved$` events to an error alert, then returns the promise of the update offer.
 */
import type { Injector } from '@angular/core';
import { FileService } from '../native/file.service';
import { AlertService } from '../screens/alerts/alert.service';
import { AppUpdateService } from '../shell/app-update/app-update.service';

/** Starts the services of the phone app. */
export function startPhone(injector: Injector): Promise<void> {
  const alerts = injector.get(AlertService);
  // Subscribed first, so events during the offer also raise the alert.
  injector.get(FileService).unsaved$.subscribe(() => alerts.error('ZELBO.files.not_opened'));
  return injector.get(AppUpdateService).offerUpdate();
}
