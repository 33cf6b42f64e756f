/*
 * Loads the ticket shop's places and turns the fractions of zones and points into pixels of the
 * picture. After the first render, follow listens to the screen type: each value loads either the
 * zones or the points, and the picture is measured when the answer arrives. Clicking a zone loads
 * its places, while clicking a point opens its details and tracks it. Signals hold the state for
 * the view, and the element marked interactiveMap must come from the template, as its size sets
 * the scale.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  ErrorHandler,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  catchError,
  EMPTY,
  finalize,
  switchMap,
  tap,
  type MonoTypeOperatorFunction,
  type Observable,
} from 'rxjs';
import { TrackingService } from '../../consent/tracking.service';
import { ResponsiveService } from '../../device/responsive.service';
import { TrackingTags } from '../../events/tracking.model';
import {
  isExpired,
  MapService,
  type CartProductFamilyLocation,
  type MobileZone,
} from './map.service';

/** A location in pixels of the picture. `displayed`: its details are open. */
type MapPoint = CartProductFamilyLocation & { displayed: boolean };

/** The ticket shop's places on a picture of the country: as points, or on small screens as zones. */
@Component({
  selector: 'core-map',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultMapComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly maps = inject(MapService);
  private readonly responsive = inject(ResponsiveService);
  private readonly tracking = inject(TrackingService);

  /** The picture's element, which the view marks with `#interactiveMap` */
  private readonly mapContainer = viewChild<ElementRef<HTMLElement>>('interactiveMap');

  protected readonly isMobile = signal(false);
  protected readonly hasBeenRequested = signal(false);
  protected readonly currentBackgroundImage = signal('carte_FRANCE-ZONE.svg');
  /**
   * Doubles as a lock: while true, onZoneClick ignores further clicks.
   */
  protected readonly isZoneLoading = signal(false);
  protected readonly mobileZones = signal<readonly MobileZone[]>([]);
  protected readonly desktopPoints = signal<readonly MapPoint[]>([]);
  /** Places of the open zone, in fractions of its picture */
  protected readonly zonePlaces = signal<readonly CartProductFamilyLocation[]>([]);

  constructor() {
    afterNextRender(() => this.follow());
  }

  protected onZoneClick(zone: MobileZone): void {
    if (this.isZoneLoading()) return;
    this.isZoneLoading.set(true);
    this.currentBackgroundImage.set(zone.image_name);
    // reportFailure ends a failed request as a completion, and finalize then clears the lock on
    // success, failure and destruction alike.
    this.maps
      .geCartProductFamilyLocations(zone)
      .pipe(
        this.reportFailure(),
        finalize(() => this.isZoneLoading.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((places) => this.zonePlaces.set(places));
  }

  protected onPointClick({ id }: Pick<MapPoint, 'id'>): void {
    const point = this.desktopPoints().find((one) => one.id === id);
    if (!point) return;
    // A click on an open point leaves it open and is not tracked again.
    if (!point.displayed) this.track(TrackingTags.Storeloc_2, point.cartProductFamily);
    this.displayPoint(id);
  }

  protected closePointsOverlays(): void {
    // No point has the id null, so this closes all of them.
    this.displayPoint(null);
  }

  /** For the click on a link to the place. */
  protected goToPlace(place: CartProductFamilyLocation['cartProductFamily']): void {
    this.track(TrackingTags.Storeloc_3, place);
  }

  protected onMapRequest(): void {
    this.hasBeenRequested.set(true);
  }

  /** Turning the device changes the picture's size, and may switch between points and zones. */
  private follow(): void {
    this.responsive
      .isMobileOrTabletPortrait()
      .pipe(
        switchMap((isMobile) => {
          this.isMobile.set(isMobile);
          // Failures are caught inside switchMap, so one failed request does not end the outer
          // stream; switchMap also drops an answer still pending from the previous screen type.
          return (isMobile ? this.getMobileZones() : this.getDesktopPoints()).pipe(
            this.reportFailure(),
          );
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe();
  }

  private getMobileZones(): Observable<unknown> {
    return this.maps.getMobileZones().pipe(
      tap((zones) => {
        // Measured on arrival of the answer, not at the request. At a width of 800, a start_x of
        // 0.1 becomes 80.
        const { width, height } = this.measure();
        this.mobileZones.set(
          zones.map((zone) => ({
            ...zone,
            start_x: zone.start_x * width,
            end_x: zone.end_x * width,
            start_y: zone.start_y * height,
            end_y: zone.end_y * height,
          })),
        );
      }),
    );
  }

  private getDesktopPoints(): Observable<unknown> {
    return this.maps.geCartProductFamilyLocations().pipe(
      tap((locations) => {
        const { width, height } = this.measure();
        // Copies, because MapService may return its cached array again: scaling that in place
        // would multiply the fractions twice. Expiry is worked out anew, as the cached flag dates
        // from the download. Each answer also closes open details.
        this.desktopPoints.set(
          locations.map((location) => ({
            ...location,
            x: location.x * width,
            y: location.y * height,
            isExpired: isExpired(location),
            displayed: false,
          })),
        );
      }),
    );
  }

  private measure(): { width: number; height: number } {
    // Without the element both sizes are 0, so all scaled coordinates become 0.
    const { offsetWidth = 0, offsetHeight = 0 } = this.mapContainer()?.nativeElement ?? {};
    return { width: offsetWidth, height: offsetHeight };
  }

  /** Opens the details of one point and closes the others. */
  private displayPoint(id: number | null): void {
    this.desktopPoints.update((points) =>
      points.map((point) => ({ ...point, displayed: point.id === id })),
    );
  }

  private track(
    tagId: TrackingTags.Storeloc_2 | TrackingTags.Storeloc_3,
    { id }: CartProductFamilyLocation['cartProductFamily'],
  ): void {
    // The id is that of the shop's place, not of its location on the map.
    this.tracking.track({ tagId, kValue: id, value: { place_id: id } });
  }

  /** Keeps the current content. */
  private reportFailure<Answer>(): MonoTypeOperatorFunction<Answer> {
    return catchError((error: unknown) => {
      this.errorHandler.handleError(error);
      return EMPTY;
    });
  }
}
