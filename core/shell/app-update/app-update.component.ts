/*
 * Prepares what the update dialog shows: the offered version, handed over by `AppUpdateService`,
 * and the address of the store page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA } from '@angular/material/dialog';
import { TranslateService } from '@ngx-translate/core';
import { NativeShellService } from '../../native/native-shell.service';
import { ENVIRONMENT } from '../../programme/environment';
import type { AppUpdateData } from './app-update.service';

@Component({
  selector: 'core-app-update-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAppUpdateComponent {
  protected readonly appUpdate = inject<AppUpdateData>(MAT_DIALOG_DATA).appUpdate;

  /** The app's page in the store of this platform */
  protected readonly storeUrl: string;

  constructor() {
    const { appStore, playStore } = inject(ENVIRONMENT).clientSites;
    // Read once, when the dialog opens. Without a current language, the placeholder is replaced by
    // nothing.
    const language = inject(TranslateService).getCurrentLang() ?? '';
    const address = inject(NativeShellService).isIos() ? appStore : playStore;
    // Replaces the first placeholder only: with 'fr', `/{{locale}}/app` becomes `/fr/app`. An
    // address without one stays as it is.
    this.storeUrl = address.replace('{{locale}}', language);
  }
}
