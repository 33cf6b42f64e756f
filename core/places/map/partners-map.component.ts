/*
 * Draws the store locator's Leaflet map and keeps it in step with the inputs. draw creates the map
 * once after the first render and puts it in a signal; three effects wait for that signal and then
 * redraw the pins, the member's pin and the address popup when an input they read changes, each
 * undoing its previous drawing first. User actions go out through outputs, and mapReady hands the
 * parent functions to read and move the view. Clicking a partner's pin builds a popup component by
 * hand, whose life is tied to the Leaflet popup.
 */
import {
  afterNextRender,
  ApplicationRef,
  ChangeDetectionStrategy,
  Component,
  type ComponentRef,
  createComponent,
  DestroyRef,
  effect,
  type ElementRef,
  EnvironmentInjector,
  inject,
  Injector,
  input,
  inputBinding,
  output,
  signal,
  type Type,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import type { Map as LeafletMap, Marker, Popup } from 'leaflet';
import { CategoryService } from '../../partners/category.service';
import { positionOf, type Position } from '../../partners/detail/partner-position';
import type { PartnerThumbnail } from '../../partners/partner.model';
import { ENVIRONMENT } from '../../programme/environment';
import { DefaultPartnerPopupComponent } from '../partner-popup.component';
import type { MapStart, PartnersMap } from '../store-locator.component';
import { viewAround, type MapParams } from '../store-locator.service';
import {
  addPins,
  addressPopup,
  drawStyledMap,
  listedPin,
  memberPin,
  openCard,
} from './leaflet-map';
import { isResizing, moveMap, viewOf, zoomOut } from './map-moves';
import { injectMapWords } from './map-words';

/**
 * Thumbnails hold their position in location, so it is passed on under the name positionOf reads.
 */
const placeOf = ({ location }: PartnerThumbnail) => positionOf({ geolocation: location });

/** The store locator's map. */
@Component({
  selector: 'core-partners-map',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultPartnersMapComponent {
  private readonly application = inject(ApplicationRef);
  private readonly environment = inject(ENVIRONMENT);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly injector = inject(Injector);
  private readonly translate = inject(TranslateService);

  readonly start = input.required<MapStart>();
  readonly partners = input.required<readonly PartnerThumbnail[]>();
  /** The broker's positions */
  readonly offices = input<readonly Position[]>([]);
  readonly officePin = input<string>();
  readonly member = input<Position | null>(null);
  /** The partner whose address is shown in a popup */
  readonly pointed = input<PartnerThumbnail | null>(null);

  readonly mapReady = output<PartnersMap>();
  /** The member drags the map, or a zoom starts. */
  readonly held = output();
  readonly moved = output<MapParams>();
  readonly opened = output<PartnerThumbnail>();

  protected readonly place = viewChild.required<ElementRef<HTMLElement>>('map');

  /** The content of a partner's popup */
  protected readonly popup: Type<DefaultPartnerPopupComponent> = DefaultPartnerPopupComponent;

  /**
   * requireSync makes this throw unless categories$ emits on subscription; in return there is no
   * undefined start value.
   */
  private readonly categories = toSignal(inject(CategoryService).categories$, {
    requireSync: true,
  });
  private readonly words = injectMapWords();
  private readonly map = signal<LeafletMap | null>(null);
  /**
   * The card opened last. It is kept after closing, so its popup may be closed and its view
   * destroyed already.
   */
  private card?: {
    partner: PartnerThumbnail;
    popup: Popup;
    view: ComponentRef<DefaultPartnerPopupComponent>;
  };

  /**
   * True only while the cleanup takes pins off, so that their remove events do not close the open
   * card.
   */
  private isRedrawing = false;

  constructor() {
    afterNextRender(() => this.draw());
    // The card's view is attached to the application, not to this component, so it must be
    // destroyed here.
    inject(DestroyRef).onDestroy(() => {
      this.map()?.remove();
      this.card?.view.destroy();
    });

    effect((onCleanup) => {
      const map = this.map();
      if (!map) return;
      const partners = this.partners();
      // Partners without a position are skipped. pinOf and officePins read signals too, so new
      // categories, offices or a new office pin also redraw everything here.
      const pins = partners.flatMap((partner) => this.pinOf(partner) ?? []);
      const removePins = addPins(map, [...pins, ...this.officePins()], this.words);
      // The card of a partner stays while its pin is drawn again, for example with the broker's pins.
      if (!partners.some(({ id }) => id === this.card?.partner.id)) this.card?.popup.remove();
      onCleanup(() => {
        this.isRedrawing = true;
        removePins();
        this.isRedrawing = false;
      });
    });
    effect((onCleanup) => {
      // Both signals are read before the check, so the effect tracks both and runs again when
      // either gets its value.
      const [map, member] = [this.map(), this.member()];
      if (!map || !member) return;
      const pin = memberPin(member, this.translated('ZELBO.map.position')).addTo(map);
      onCleanup(() => pin.remove());
    });
    effect((onCleanup) => {
      const [map, pointed] = [this.map(), this.pointed()];
      const position = pointed && placeOf(pointed);
      if (!map || !position) return;
      const address = [pointed.address, pointed.zipcode, pointed.city].join(' ');
      const bubble = addressPopup(address).setLatLng(position).openOn(map);
      onCleanup(() => bubble.remove());
    });
  }

  private draw(): void {
    const { center, zoom } = this.start();
    const element = this.place().nativeElement;
    const map = drawStyledMap(element, center, this.environment, this.words);
    // Without animation: the first search reads this view at once.
    map.setView(center, zoom, { animate: false });

    const viewAt = ({ lat, lng }: Position, zoom: number): MapParams => {
      const { x: width, y: height } = map.getSize();
      return viewAround({ lat, lng }, zoom, { width, height });
    };
    const view = () => {
      const { center, zoom } = viewOf(map);
      return viewAt(center, zoom);
    };
    // Added after setView, so the events of the initial view reach neither held nor moved.
    map.on('dragstart zoomstart', () => this.held.emit());
    map.on('moveend', () => {
      if (!isResizing(map)) this.moved.emit(view());
    });
    map.on('popupclose', () => this.card?.view.destroy());

    // Effects that returned for want of a map run again after this and draw their pins.
    this.map.set(map);
    this.mapReady.emit({
      view,
      moveTo: (place, zoom) => {
        moveMap(map, place, zoom, { duration: 1 });
        // The map itself rounds its centre to pixels.
        return viewAt(place, viewOf(map).zoom);
      },
      zoomOut: (steps) => zoomOut(map, steps),
    });
  }

  private pinOf(partner: PartnerThumbnail): Marker | null {
    const position = placeOf(partner);
    if (!position) return null;
    const category = this.categories().find(({ id }) => id === partner.category?.id);
    // The partner's own pin image wins over that of its category; either may be missing.
    const pin = listedPin(position, partner.name, partner.pin || category?.picture?.pin);
    return pin
      .on('click', () => this.open(partner, position))
      .on('remove', () => {
        // Outside a redraw, a pin leaves the map when a cluster takes it in; its card would then
        // point at nothing, so it closes.
        const hasJoinedCluster = !this.isRedrawing;
        if (hasJoinedCluster && this.card?.partner.id === partner.id) this.card.popup.remove();
      });
  }

  private officePins(): readonly Marker[] {
    const name = this.translated('ZELBO.map.office');
    return this.offices().map((position) => listedPin(position, name, this.officePin()));
  }

  private open(partner: PartnerThumbnail, position: Position): void {
    const map = this.map();
    if (!map) return;
    const view = createComponent(this.popup, {
      hostElement: document.createElement('app-partner-popup-element'),
      environmentInjector: this.environmentInjector,
      elementInjector: this.injector,
      bindings: [inputBinding('partner', () => partner)],
    });
    // A component made by hand belongs to no template; attaching it keeps it under change
    // detection until it is destroyed.
    this.application.attachView(view.hostView);
    // Rendered at once: the map needs its height.
    view.changeDetectorRef.detectChanges();
    // During this call this.card is still the previous card, so popupclose destroys that one and
    // not the new view.
    const popup = openCard(
      map,
      position,
      view.location.nativeElement as HTMLElement,
      this.translated('ZELBO.close'),
    );
    // Opening it has closed the previous popup and destroyed its card.
    this.card = { partner, popup, view };
    this.opened.emit(partner);
  }

  private translated(key: string): string {
    return String(this.translate.instant(key));
  }
}
