/*
 * Lists partners of type user_partner_last_seen under a title, in a barer form on the smallest
 * screens. The section depends on a count that the list itself reports, so the list has to be
 * rendered before the real count is known. The count therefore starts above the threshold, and the
 * list's event then keeps the section or takes it away. Until the screen size is known, the title
 * stands alone.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ResponsiveService } from '@core/device/responsive.service';
import { TextDirective } from '@core/editors/text.directive';
import { ModuleValuePipe } from '@core/screens/view-rules/module-rules';
import { PartnerThumbnailListComponent } from '../../shared/partner/tile-list/partner-thumbnail-list.component';

/** The last partners that the member has looked at. Hidden if there are fewer than two. */
@Component({
  selector: 'app-last-offer-seen',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AsyncPipe, ModuleValuePipe, PartnerThumbnailListComponent, TextDirective],
  template: `
    @if (nbPartnersLoaded() >= nbPartnersThreshold) {
      <h2 coreText="ZELBO.home-connected.last_offer_seen.title"></h2>
      @if (size() === 'xs') {
        <app-partner-thumbnail-list
          type="user_partner_last_seen"
          panelClass="last_offer_seen_partner"
          [displayCta]="false"
          [displayName]="false"
          [displayShortDescription]="false"
          [displayToggleFavorite]="false"
          [maxItems]="6"
          [trackingValue]="trackingValue"
          (partnersLoaded)="onPartnersLoaded($event)"
        />
      } @else if (size()) {
        <app-partner-thumbnail-list
          type="user_partner_last_seen"
          panelClass="last_offer_seen_partner"
          [maxItems]="('layout' | moduleValue | async)?.['nav_position'] === 'top' ? 6 : 4"
          [trackingValue]="trackingValue"
          (partnersLoaded)="onPartnersLoaded($event)"
        />
      }
    }
  `,
  styleUrl: './last-offer-seen.component.scss',
})
export class LastOfferSeenComponent {
  /**
   * One shared object, so both variants of the list are tracked under the same source.
   */
  protected readonly trackingValue = { source: 'last-offers-seen' };
  /**
   * Undefined until the service first emits. Going to or from 'xs' switches template branches,
   * which destroys one list and creates the other.
   */
  protected readonly size = toSignal(inject(ResponsiveService).getResponsiveSize());

  /**
   * The lowest count that still shows: 2 passes the comparison, 1 does not.
   */
  protected readonly nbPartnersThreshold = 2;
  /** Shown until the list has loaded */
  protected readonly nbPartnersLoaded = signal(6);

  /**
   * A count of 1 fails 1 >= 2 and removes the list along with the title. Nothing is left to report
   * a new count, so the section stays hidden until this component is created again.
   */
  protected onPartnersLoaded(count: number): void {
    this.nbPartnersLoaded.set(count);
  }
}
