/*
 * Shows one partner or its branches as pins on a Leaflet map, centred at first on the partner or a
 * default and then on the coordinates from the geolocation service. draw runs once after the first
 * render; it starts the wait for the coordinates and adds the pins. Later moves go through moveTo,
 * which also saves the view through the store locator service, while opening a pin only recentres
 * the map. Calls of changeMapCoordinates and pin openings dispatch tracking events.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  type ElementRef,
  ErrorHandler,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import type { Map as LeafletMap, Marker } from 'leaflet';
import type { Subscription } from 'rxjs';
import { SendTrack } from '../../events/tracking.actions';
import { TrackingTags } from '../../events/tracking.model';
import { positionOf, type Position } from '../../partners/detail/partner-position';
import type { Outlet, PartnerDetail } from '../../partners/partner.model';
import { ENVIRONMENT } from '../../programme/environment';
import { GeolocationService } from '../../device/geolocation.service';
import {
  isWithin,
  StoreLocatorService,
  viewAround,
  type MapParams,
  type SavedMap,
} from '../store-locator.service';
import { addPins, addressPin, drawStyledMap } from './leaflet-map';
import { moveMap } from './map-moves';
import { injectMapWords } from './map-words';

/** The map of one partner or its branches. A new record of the same partner does not redraw it. */
@Component({
  selector: 'core-partner-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultPartnerMapComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly environment = inject(ENVIRONMENT);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly geolocation = inject(GeolocationService);
  private readonly storeLocator = inject(StoreLocatorService);
  private readonly store = inject(Store);

  /**
   * Pins and first centre come from the value at drawing time; send reads the current one at each
   * event.
   */
  readonly partner = input.required<PartnerDetail>();

  protected readonly place = viewChild.required<ElementRef<HTMLElement>>('map');
  /** For partners without a position */
  protected readonly defaultCenter: Position = this.storeLocator.defaultLatLngForLang.fr;
  protected readonly defaultZoom: number = 13;

  private readonly words = injectMapWords();

  private map?: LeafletMap;
  private markers: readonly Marker[] = [];
  /** Cancelled when the member moves the map: a late position must not move it again. */
  private waitingForDevice?: Subscription;

  constructor() {
    afterNextRender(() => this.draw());
    this.destroyRef.onDestroy(() => this.map?.remove());
  }

  /** The store locator starts there as well. */
  protected changeMapCoordinates(position: Position): void {
    if (!this.map) return;
    this.waitingForDevice?.unsubscribe();
    const { bounds } = this.moveTo(this.map, position, 'storeLocator');
    const { lat, lng } = position;
    // Pins are counted against the bounds calculated for the target view, since the map itself may
    // still be on its way there during the one-second animation.
    this.send(TrackingTags.Srch_2, {
      countPartnerDisplayed: this.markers.filter((pin) => isWithin(bounds, pin.getLatLng())).length,
      latitude: lat,
      longitude: lng,
    });
  }

  private draw(): void {
    const element = this.place().nativeElement;
    const center = positionOf(this.partner()) ?? this.defaultCenter;
    const map = drawStyledMap(element, center, this.environment, this.words);
    this.map = map;
    // Once is enough: draw subscribes a single time, and a cancelled wait is not started again.
    map.once('dragstart', () => this.waitingForDevice?.unsubscribe());
    // The subscription ends with the component, so a late answer cannot move a map that has been
    // removed.
    this.waitingForDevice = this.geolocation
      .getCurrentCoordinates(center)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ coordinates: { latitude: lat, longitude: lng } }) => {
        this.moveTo(map, { lat, lng }, 'partnerDetail');
      });
    this.addMarkers(map);
  }

  private addMarkers(map: LeafletMap): void {
    const partner = this.partner();
    // A partner with a position gets one pin and its hub is ignored; without one, each hub entry
    // with a position gets a pin, and a missing hub gives none.
    const places: readonly Outlet[] = positionOf(partner) ? [partner] : (partner.hub ?? []);
    this.markers = places.flatMap((place) => {
      const position = positionOf(place);
      if (!position) return [];
      const address = [place.address, place.zipcode, place.city].join(' ');
      const pin = addressPin(position, address, partner.pin);
      pin.on('popupopen', () => {
        moveMap(map, position);
        // The first id is the branch's, the second the partner's; they are equal when the partner
        // itself is the place.
        this.send(TrackingTags.Storeloc_2, {
          idPartnerClicked: place.id,
          Content_PartnerID: partner.id,
        });
      });
      return pin;
    });
    addPins(map, this.markers, this.words);
  }

  /** Also saves the new view under this name. */
  private moveTo(map: LeafletMap, position: Position, name: SavedMap): MapParams {
    moveMap(map, position, this.defaultZoom, { animate: true, duration: 1 });
    const { x: width, y: height } = map.getSize();
    const view = viewAround(position, this.defaultZoom, { width, height });
    // Not awaited: the caller gets the view at once, and a failed save is reported without undoing
    // the move.
    this.storeLocator
      .setParameters(view, name)
      .catch((error: unknown) => this.errorHandler.handleError(error));
    return view;
  }

  private send(tagId: TrackingTags, value: unknown): void {
    this.store.dispatch(SendTrack({ tagId, kValue: this.partner().id, value }));
  }
}
