import { VisibilityService } from '../../consent/visibility.service';

export interface SeenTile {
  /** Of the partner */
  id: number;
  /** Fully in view, not partially */
  isWhole: boolean;
}

/** Remembers which tiles have been in view: each is reported once as partially and once as fully seen. */
export class SeenTiles {
  private readonly wholes = new Set<number>();
  private readonly parts = new Set<number>();

  /** The tiles to report now. The `id` of a tile's element is that of its partner. */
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
