import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import type { Position } from '../partners/detail/partner-position';
import type { Pagination } from '../partners/tiles/pagination.model';
import { StoreLocatorService, type MapParams } from './store-locator.service';

/** The partners of the map's last view, as a list. */
@Component({
  selector: 'core-store-locator-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultStoreLocatorListComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly storeLocator = inject(StoreLocatorService);

  protected readonly pagination: Pagination = { offset: 0, limit: 24 };

  /** Undefined while the saved view is loading; null if there is none. */
  protected readonly view = signal<MapParams | null | undefined>(undefined);
  /** The map's last result, until this page's own search has ended. */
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

  /** Keeps the zoom of the last view. */
  protected changeMapCoordinates(position: Position): void {
    void this.storeLocator.openAround(position, this.view()?.zoom);
  }
}
