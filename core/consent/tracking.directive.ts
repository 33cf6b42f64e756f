import { DestroyRef, Directive, ElementRef, inject, input, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { debounceTime, fromEvent } from 'rxjs';
import { SendTrack } from '../events/tracking.actions';
import type { EventTrack } from '../events/tracking.model';
import { TrackingService } from './tracking.service';

/** Tells the tracker when an element is used: `<button [coreTracking]="'Nav_7'" trackingKValue="menu">`. */
@Directive({ selector: '[coreTracking]' })
export class TrackingDirective implements OnInit {
  private readonly store = inject(Store);
  private readonly tracking = inject(TrackingService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  readonly tagId = input.required<EventTrack['tagId']>({ alias: 'coreTracking' });
  readonly trackingEvent = input('click');
  /** Milliseconds in which repeated events count as one. */
  readonly trackingDelay = input(10);
  readonly trackingCondition = input(true);
  /** Without the store, the event leaves at once, and from a partner preview too. */
  readonly trackViaStore = input(true);
  readonly trackingKValue = input<EventTrack['kValue']>();
  readonly trackingValue = input<unknown>();

  ngOnInit(): void {
    fromEvent(this.element, this.trackingEvent())
      // In this order, a click that removes its own element still counts.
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
