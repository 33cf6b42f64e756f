/*
 * Opens the event dialog as soon as its conditions are met together: no stored mark, a signed-in
 * user, an enabled module and a date within the plan. openModal checks them again whenever the
 * settings or the user change, stops at the first match, and then stores the mark that keeps the
 * dialog away on later page loads.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { combineLatest, defer, filter, map, take } from 'rxjs';
import { TemplateService } from '../../screens/template.service';
import { selectUser } from '../../session/user.selectors';
import type { ProgramModule } from '../../programme/program-definition.model';
import { SettingsService } from '../../programme/settings.service';
import { StorageService } from '../../device/storage.service';
import { isPlannedNow } from '../../programme/planning';

export interface EventDialogData {
  url_banner?: string;
  url_button?: string;
}

const SHOWN_KEY = 'eventModal';

/** Shows the programme's event dialog, at most once a week per device. */
@Injectable({ providedIn: 'root' })
export class EventService {
  private readonly settings = inject(SettingsService);
  private readonly storage = inject(StorageService);
  private readonly store = inject(Store);
  private readonly templates = inject(TemplateService);

  readonly eventIndexDuration = 7 * 24 * 60 * 60 * 1000;

  /** Called once per page load. Waits for a signed-in member. */
  openModal(): void {
    // Nothing is emitted until all three sources have a value. The mark is read once, at
    // subscription, so within a page load it is take(1) that prevents a second dialog.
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
        // If storage fails, the dialog may show again.
        this.storage.setItem(SHOWN_KEY, true, this.eventIndexDuration).catch(() => undefined);
        // Picks the two fields the dialog needs, so the rest of the module's value stays out of
        // its data.
        const { url_banner, url_button } = event?.value as EventDialogData;
        this.templates.openModal('eventModal', {
          data: { url_banner, url_button } satisfies EventDialogData,
          panelClass: 'event_modal',
        });
      });
  }

  hasEventValidDate(event: ProgramModule): boolean {
    // Evaluated when one of the sources emits; no timer waits for the start of a future event.
    return isPlannedNow(event.value);
  }
}
