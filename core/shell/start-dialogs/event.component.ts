/*
 * Receives the event's data from its opener and, on a click on the button, dispatches a tracking
 * action that carries the button's address twice, as kValue and inside value.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MAT_DIALOG_DATA } from '@angular/material/dialog';
import { Store } from '@ngrx/store';
import { SendTrack } from '../../events/tracking.actions';
import { TrackingTags } from '../../events/tracking.model';
import type { EventDialogData } from './event.service';

@Component({
  selector: 'core-event',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultEventComponent {
  private readonly store = inject(Store);

  protected readonly event = inject<EventDialogData>(MAT_DIALOG_DATA);

  protected onCtaButtonClick(): void {
    // May be undefined, as the field is optional; the action is dispatched all the same.
    const targetUrl = this.event.url_button;
    this.store.dispatch(
      SendTrack({ tagId: TrackingTags.Nav_event_modal, kValue: targetUrl, value: { targetUrl } }),
    );
  }
}
