import { DestroyRef, Directive, ElementRef, inject, input, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { debounceTime, fromEvent } from 'rxjs';
import { SendTrack } from '../events/tracking.actions';
import type { EventTrack } from '../events/tracking.model';
import { TrackingService } from './tracking.service';

/**
 * Sends a tracking event when the element is used: `<button [coreTracking]="'Nav_7'"
 * trackingKValue="menu">`.
 */
@Directive({ selector: '[coreTracking]' })
export class TrackingDirective implements OnInit {
  private readonly store = inject(Store);
  private readonly tracking = inject(TrackingService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  readonly tagId = input.required<EventTrack['tagId']>({ alias: 'coreTracking' });
  readonly trackingEvent = input('click');
  /** Debounce time in milliseconds */
  readonly trackingDelay = input(10);
  readonly trackingCondition = input(true);
  /** If false, the event is sent directly, even in a partner preview. */
  readonly trackViaStore = input(true);
  readonly trackingKValue = input<EventTrack['kValue']>();
  readonly trackingValue = input<unknown>();

  ngOnInit(): void {
    fromEvent(this.element, this.trackingEvent())
      // `takeUntilDestroyed` comes first: the last event is still sent if the click removes the
      // element.
      .pipe(takeUntilDestroyed(this.destroyRef), debounceTime(this.trackingDelay()))
      .subscribe(() => {
        if (this.trackingCondition()) this.sendTrack();
      });
  }

  sendTrack(): void {
    const event: EventTrack = {
      tagId: this.tagId(),
      kValue: this.trackingKValue(),
      value: this.trackingValue(),
    };
    if (this.trackViaStore()) this.store.dispatch(SendTrack(event));
    else this.tracking.track(event);
  }
}
