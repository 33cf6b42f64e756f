import { isWithin, viewAround } from './store-locator.service';

const grandPlace = { lat: 50.8467, lng: 4.3525 };

describe('viewAround', () => {
  it('knows what a map of this size shows', () => {
    const { bounds, ...view } = viewAround(grandPlace, 15, { width: 800, height: 600 });
    expect(view).toEqual({ zoom: 15, center: grandPlace });
    // As the map library has it
    expect(bounds.southWest.lat).toBeCloseTo(50.83857, 4);
    expect(bounds.southWest.lng).toBeCloseTo(4.33534, 4);
    expect(bounds.northEast.lat).toBeCloseTo(50.85483, 4);
    expect(bounds.northEast.lng).toBeCloseTo(4.36967, 4);
    expect(isWithin(bounds, grandPlace)).toBe(true);
    expect(isWithin(bounds, { ...grandPlace, lng: 4.38 })).toBe(false);
  });
});
