/*
 * Turns one request for partners whose offers end soon into a signal. The signal is undefined
 * until the answer arrives, and it stays undefined after a failure, because the error becomes a
 * silent completion.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, EMPTY } from 'rxjs';
import { PartnerService } from '../partner.service';

/** Partners with an offer that ends soon. */
@Component({
  selector: 'core-last-minute-offer',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultLastMinuteOfferComponent {
  protected readonly trackingValue = { source: 'last-minute-offers' };

  protected readonly partners = toSignal(
    inject(PartnerService)
      .getPartnersOffersSoonExpired()
      .pipe(catchError(() => EMPTY)),
  );
}
