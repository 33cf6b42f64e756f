import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { combineLatest, defer, filter, map, take } from 'rxjs';
import { TemplateService } from '../../screens/template.service';
import { selectUser } from '../../session/user.selectors';
import type { ProgramModule } from '../../programme/program-definition.model';
import { SettingsService } from '../../programme/settings.service';
import { StorageService } from '../../device/storage.service';
import { isPlannedNow } from '../../programme/planning';

/** What the programme announces. */
export interface EventDialogData {
  url_banner?: string;
  url_button?: string;
}

const SHOWN_KEY = 'eventModal';

/** Announces the programme's event to a member, once a week at most on this device. */
@Injectable({ providedIn: 'root' })
export class EventService {
  private readonly settings = inject(SettingsService);
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);
  private readonly templates = inject(TemplateService);

  readonly eventIndexDuration = 7 * 24 * 60 * 60 * 1000;

  /** Opens the dialog as soon as a member is there to see it; called once a page load. */
  openModal(): void {
    combineLatest([
      this.settings.getSetting(),
      defer(() => this.storage.getItem<boolean>(SHOWN_KEY)),
      this.store.select(selectUser),
    ])
      .pipe(
        filter(([, wasShown, { loggedIn }]) => !wasShown && loggedIn),
        map(([{ definition }]) => definition.modules?.['event_modal']),
        filter((event) => !!event?.is_enabled && this.hasEventValidDate(event)),
        take(1),
      )
      .subscribe((event) => {
        // A browser that refuses to store it may announce the event again: no harm done.
        this.storage.setItem(SHOWN_KEY, true, this.eventIndexDuration).catch(() => undefined);
        const { url_banner, url_button } = event?.value as EventDialogData;
        this.templates.openModal('eventModal', {
          data: { url_banner, url_button } satisfies EventDialogData,
          panelClass: 'event_modal',
        });
      });
  }

  hasEventValidDate(event: ProgramModule): boolean {
    return isPlannedNow(event.value);
  }
}
