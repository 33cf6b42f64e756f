/*
 * Asks the API at the start of the phone app whether there is a newer version and offers it in a
 * dialog. Closing the dialog stores that version, and the next start reads it to avoid offering
 * the same one again. A required update ignores this and cannot be dismissed.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { asContent, asFlag, asOptional, asRecord, asText } from '../../api/answer-readers';
import { ProgrammeApi } from '../../api/programme-api';
import { StorageService } from '../../device/storage.service';
import { NativeShellService } from '../../native/native-shell.service';
import { TemplateService } from '../../screens/template.service';

/** A newer version in the app store. */
export interface AppUpdate {
  version: string;
  /** The API no longer supports the installed version. */
  is_required: boolean;
}

const asUpdate = asRecord<AppUpdate>({ version: asText, is_required: asFlag }, 'version');

/** Dialog data */
export interface AppUpdateData {
  appUpdate: AppUpdate;
}

/** Stores the version that the member has postponed. */
const LATER_KEY = 'appUpdateLater';
const LATER = 7 * 24 * 60 * 60 * 1000;

/** Offers updates of the phone app. */
@Injectable({ providedIn: 'root' })
export class AppUpdateService {
  private readonly api = inject(ProgrammeApi);
  private readonly shell = inject(NativeShellService);
  private readonly storage = inject(StorageService);
  private readonly templates = inject(TemplateService);

  /** Called once, at the start of the phone app. */
  async offerUpdate(): Promise<void> {
    const appUpdate = await this.findUpdate();
    if (!appUpdate) return;
    const { version, is_required: isRequired } = appUpdate;
    // If the storage cannot be read, the update counts as not postponed.
    const putOff = await this.storage.getItem<string>(LATER_KEY).catch(() => null);
    // Only the same version is held back: after '2.1' was postponed, '2.2' is offered at once.
    if (putOff === version && !isRequired) return;
    this.templates
      .openModal('appUpdateModal', {
        panelClass: 'app_update_modal_component',
        width: 'min(92vw, 30rem)',
        disableClose: isRequired,
        data: { appUpdate } satisfies AppUpdateData,
      })
      .afterClosed()
      .subscribe(() => {
        // Runs however the dialog was closed. If storing fails, the version is simply offered
        // again.
        this.storage.setItem(LATER_KEY, version, LATER).catch(() => undefined);
      });
  }

  private async findUpdate(): Promise<AppUpdate | null> {
    const version = await this.shell.getVersion();
    // Without an installed version there is nothing to compare, so no request is sent.
    if (!version) return null;
    const params = { platform: this.shell.platform$.value ?? '', version };
    // A failed request rejects, and `offerUpdate` passes the error on to its caller.
    return firstValueFrom(
      this.api.get('/:apiKey/app/updates', asContent(asOptional(asUpdate)), { params }),
    );
  }
}
