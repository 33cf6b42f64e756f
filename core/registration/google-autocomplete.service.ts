/*
 * Turns typed text into address suggestions, and a chosen suggestion into coordinates, with the
 * Google Maps script. Both public methods wait for the promise of load(), so that simultaneous
 * first requests share one script tag. The callbacks of the script are wrapped in observables that
 * emit one value and complete.
 */
import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { from, Observable, switchMap } from 'rxjs';
import { ENVIRONMENT } from '../programme/environment';

export interface PlacePrediction {
  place_id?: string;
  structured_formatting: {
    main_text: string;
    main_text_matched_substrings?: readonly { offset: number; length: number }[];
    secondary_text?: string;
  };
}

/** Part of an address, such as its street. The first type names it. */
export interface AddressComponent {
  types: readonly string[];
  long_name: string;
}

export interface FoundPlace {
  position: { lat: number; lng: number };
  address: string;
  components: readonly AddressComponent[];
}

/**
 * The coordinates are methods here; geocodePrediction() calls them, so that FoundPlace has plain
 * numbers.
 */
interface GeocoderResult {
  geometry?: { location?: { lat(): number; lng(): number } };
  formatted_address: string;
  address_components?: readonly AddressComponent[];
}

/** Globals of the provider's script */
interface PlacesScript {
  Geocoder: new () => {
    geocode(
      request: { placeId: string },
      answer: (results: GeocoderResult[] | null, status: string) => void,
    ): void;
  };
  places: {
    AutocompleteService: new () => {
      getPlacePredictions(
        request: {
          input: string;
          types: string[];
          componentRestrictions: { country: readonly string[] };
        },
        answer: (predictions: PlacePrediction[] | null) => void,
      ): void;
    };
  };
}

/**
 * Both are optional: `google` exists only once the script has run, and `placesLoaded` once
 * addScript() has set it.
 */
type PlacesWindow = Window & { google?: { maps?: PlacesScript }; placesLoaded?: () => void };

/**
 * Also used if a caller passes undefined, as PlaceSearch does by default.
 */
const DEFAULT_COUNTRIES = ['fr', 'be', 'gp', 'mq', 're'];

/** Address suggestions and coordinates. Loads the provider's script at the first request. */
@Injectable({ providedIn: 'root' })
export class GoogleAutocompleteService {
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(ENVIRONMENT);
  /**
   * Set from the first request on, while loading and afterwards. A failure clears it.
   */
  private script?: Promise<PlacesScript>;

  /** Fails if the script does not load. */
  getPredictions(
    input: string,
    country: readonly string[] = DEFAULT_COUNTRIES,
  ): Observable<readonly PlacePrediction[]> {
    // Loading starts when the method is called, but suggestions are requested only after
    // subscription.
    return from(this.load()).pipe(
      switchMap(
        ({ places }) =>
          new Observable<readonly PlacePrediction[]>((observer) =>
            new places.AutocompleteService().getPlacePredictions(
              { input, types: ['geocode'], componentRestrictions: { country } },
              (predictions) => {
                observer.next(predictions ?? []);
                observer.complete();
              },
            ),
          ),
      ),
    );
  }

  /** Null for a place without a position */
  geocodePrediction({ place_id: placeId }: PlacePrediction): Observable<FoundPlace | null> {
    return from(this.load()).pipe(
      switchMap(
        ({ Geocoder }) =>
          new Observable<FoundPlace | null>((observer) => {
            const answer = (place: FoundPlace | null) => {
              observer.next(place);
              observer.complete();
            };
            // Without an id there is nothing to look up, so the geocoder is not asked.
            if (!placeId) return answer(null);
            new Geocoder().geocode({ placeId }, (results) => {
              // Only the first result counts. With null or an empty list there is no location, and
              // the answer is null.
              const [result] = results ?? [];
              const location = result?.geometry?.location;
              answer(
                location
                  ? {
                      position: { lat: location.lat(), lng: location.lng() },
                      address: result.formatted_address,
                      components: result.address_components ?? [],
                    }
                  : null,
              );
            });
          }),
      ),
    );
  }

  private load(): Promise<PlacesScript> {
    // The handler of a rejected promise runs after the current code, even if addScript() fails at
    // once. So the reset comes after this assignment and is not overwritten by it.
    this.script ??= this.addScript().catch((error: unknown) => {
      // The next request loads the script again.
      this.script = undefined;
      // Without this, waiting requests would go on with undefined instead of failing.
      throw error;
    });
    return this.script;
  }

  private addScript(): Promise<PlacesScript> {
    const page = this.document.defaultView as PlacesWindow;
    const { googlePlaceUrl: url, googlePlaceApiKey: key } = this.environment;
    return new Promise((resolve, reject) => {
      const fail = () => reject(new Error('The script that knows places did not come.'));
      if (!url || !key) return fail();
      const query = new URLSearchParams({ key, libraries: 'places', callback: 'placesLoaded' });
      // Has to be in place before the tag is added, under the name given as `callback` above: the
      // script calls it when it is ready. A script that arrives without its places library counts
      // as a failure.
      page.placesLoaded = () => {
        const script = page.google?.maps;
        if (script?.places) resolve(script);
        else fail();
      };
      const script = this.document.createElement('script');
      script.src = `${url}?${query}`;
      script.async = true;
      script.onerror = fail;
      this.document.head.append(script);
    });
  }
}
