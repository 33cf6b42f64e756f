import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import type { Position } from '../partners/detail/partner-position';
import type { Pagination } from '../partners/tiles/pagination.model';
import { StoreLocatorService, type MapParams } from './store-locator.service';

/** The partners of the last piece of the map that the member has looked at. */
@Component({
  selector: 'core-store-locator-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultStoreLocatorListComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly storeLocator = inject(StoreLocatorService);

  protected readonly pagination: Pagination = { offset: 0, limit: 24 };

  /** Undefined until the device has answered; null where no map was left. */
  protected readonly view = signal<MapParams | null | undefined>(undefined);
  /** Until this page's own search has ended, what the map has found last. */
  protected readonly partners = toSignal(this.storeLocator.partners$, { requireSync: true });
  protected readonly showPartners = signal(false);
  protected readonly hasFailed = signal(false);

  constructor() {
    void this.storeLocator.getParameters('storeLocator').then(
      (view) => {
        this.view.set(view);
        this.getPartnersByGeolocation();
      },
      () => this.view.set(null),
    );
  }

  protected getPartnersByGeolocation(): void {
    const view = this.view();
    if (!view || this.destroyRef.destroyed) return;
    this.hasFailed.set(false);
    this.storeLocator
      .getPartnersFromBounds(view)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => this.showPartners.set(true),
        error: () => this.hasFailed.set(true),
      });
  }

  /** Opens the map around the address that was searched, as near as it was before. */
  protected changeMapCoordinates(position: Position): void {
    void this.storeLocator.openAround(position, this.view()?.zoom);
  }
}
