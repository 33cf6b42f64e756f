// A small double of the script that knows places: it proposes them, and tells where they are.
(() => {
  class AutocompleteService {
    getPlacePredictions({ input }, answer) {
      fetch(`/sandbox/outside/places?${new URLSearchParams({ input })}`)
        .then((reply) => reply.json())
        .then((found) => answer(found, found.length ? 'OK' : 'ZERO_RESULTS'))
        .catch(() => answer(null, 'UNKNOWN_ERROR'));
    }
  }

  class Geocoder {
    /**
     * The place id carries the whole place, so nothing is fetched: '51.05,3.72,,Gent,9000' has no
     * street and gives 'Gent, Belgique'. A comma inside a part would shift the parts after it.
     */
    geocode({ placeId }, answer) {
      const [lat, lng, street, town, zipcode] = placeId.split(',');
      // Coordinates are methods here, called as `location.lat()`.
      const location = { lat: () => Number(lat), lng: () => Number(lng) };
      const formatted_address = [street, town, 'Belgique'].filter(Boolean).join(', ');
      const parts = { route: street, locality: town, country: 'Belgique', postal_code: zipcode };
      const address_components = Object.entries(parts)
        .filter(([, long_name]) => long_name)
        .map(([type, long_name]) => ({ types: [type], long_name }));
      answer([{ geometry: { location }, formatted_address, address_components }], 'OK');
    }
  }

  window.google = { maps: { Geocoder, places: { AutocompleteService } } };
  const { callback } = Object.fromEntries(new URL(document.currentScript.src).searchParams);
  // Runs the function that the address names, once `window.google` is set for it.
  window[callback]?.();
})();
