/*
 * Checks SeenTiles against tiles with stubbed rectangles. One instance is kept for all three
 * looks, so its memory of partners carries over although the elements are replaced each time.
 */
import { SeenTiles } from './seen-tiles';

describe('SeenTiles', () => {
  const list = document.createElement('div');

  /** A tile of 100 px in a window that shows what is above its lower edge. */
  function place(id: string, top: number) {
    const frame = document.createElement('div');
    frame.className = 'thumbnail-item-container';
    if (id) frame.id = id;
    frame.getBoundingClientRect = () => new DOMRect(0, top, 100, 100);
    list.append(frame);
  }

  it('reports each partner once as partially and once as fully seen', () => {
    const seen = new SeenTiles();
    const look = (...tiles: [id: string, top: number][]) => {
      list.replaceChildren();
      tiles.forEach(([id, top]) => place(id, top));
      return seen.look(list).map(({ id, isWhole }) => `${id} ${isWhole ? 'whole' : 'part'}`);
    };
    const edge = window.innerHeight;
    expect(look(['1', 0], ['2', edge - 50], ['3', edge], ['', 0])).toEqual(['1 whole', '2 part']);
    // Tile 1 is now cut off at the top but was whole before, tile 2 is still partial, and tile 3
    // starts exactly at the edge: nothing new to report.
    expect(look(['1', -50], ['2', edge - 60], ['3', edge])).toEqual([]);
    expect(look(['1', 0], ['2', edge - 100], ['3', edge - 1])).toEqual(['2 whole', '3 part']);
  });
});
