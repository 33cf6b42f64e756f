import { VisibilityService } from '../../consent/visibility.service';

export interface SeenTile {
  /** The partner's */
  id: number;
  /** All of the tile is in view, not just a part. */
  isWhole: boolean;
}

/** Which tiles of a list have been in view: each is told once as a part, and once as a whole. */
export class SeenTiles {
  private readonly wholes = new Set<number>();
  private readonly parts = new Set<number>();

  /** Those that are new in view. A tile's frame has the id of its partner. */
  look(list: Element): SeenTile[] {
    const tiles: SeenTile[] = [];
    for (const frame of list.querySelectorAll('.thumbnail-item-container[id]')) {
      const id = Number(frame.id);
      const isWhole = VisibilityService.isElementFullyInViewport(frame);
      const isNew =
        !this.wholes.has(id) &&
        (isWhole || (!this.parts.has(id) && VisibilityService.isElementPartiallyInViewport(frame)));
      if (!isNew) continue;
      (isWhole ? this.wholes : this.parts).add(id);
      tiles.push({ id, isWhole });
    }
    return tiles;
  }
}
