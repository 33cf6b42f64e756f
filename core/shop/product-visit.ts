/*
 * Prepares a report function for a product page. A call reads the previous product from the URL,
 * takes the value left in the tracking service, merges both and dispatches one tracking action.
 */
import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Store } from '@ngrx/store';
import { take } from 'rxjs';
import { TrackingService } from '../consent/tracking.service';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';

/** Reports the visit of a product page, with the previous product from the URL. Two kinds of links name it. */
export function injectVisitReport(): (productId: number) => void {
  const route = inject(ActivatedRoute);
  const store = inject(Store);
  const tracking = inject(TrackingService);

  return (productId) => {
    const query = route.snapshot.queryParamMap;
    const previousId = query.get('previousSimilarProductId') ?? query.get('previousProductId');
    tracking
      .getAndResetTrackingValue(TrackingTags.Shop_1)
      .pipe(take(1))
      .subscribe((handedOver) => {
        // The value handed over is spread last, so its keys win over those set here. Without a
        // previous product in the URL, previousSimilarProductId is null, not 0.
        const value = {
          Content_ArticleID: productId,
          previousSimilarProductId: previousId && Number(previousId),
          ...handedOver,
        };
        store.dispatch(SendTrack({ tagId: TrackingTags.Shop_1, kValue: productId, value }));
      });
  };
}
