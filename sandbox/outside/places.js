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
    geocode({ placeId }, answer) {
      const [lat, lng, street] = placeId.split(',');
      const location = { lat: () => Number(lat), lng: () => Number(lng) };
      const formatted_address = [street, 'Belgique'].filter(Boolean).join(', ');
      answer([{ geometry: { location }, formatted_address }], 'OK');
    }
  }

  window.google = { maps: { Geocoder, places: { AutocompleteService } } };
  const { callback } = Object.fromEntries(new URL(document.currentScript.src).searchParams);
  window[callback]?.();
})();
