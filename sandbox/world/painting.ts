/*
 * Draws smooth lines and filled shapes on a square RGB bitmap in memory and encodes it as PNG. The
 * buffer already has the row layout that PNG compresses, so encoding only deflates it and wraps it
 * in chunks. Both ways of drawing work out how much of a pixel is covered and blend the paint by
 * that share. Later drawings cover earlier ones, so the order of calls matters, and parts outside
 * the square are cut off.
 */
import { crc32, deflateSync } from 'node:zlib';

/**
 * In pixels from the top left; fractions are allowed, and the centre of pixel 0 lies at 0.5.
 */
type Place = readonly [x: number, y: number];

const SIGNATURE = Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]);
/** Samples per row, for smooth edges. */
const LAYERS = 4;

/** A square bitmap that is saved as PNG. */
export class Painting {
  /** Bytes per row; the first one is the filter type, 0 for none. */
  private readonly length: number;
  /**
   * Rows from the top. With side 10 a row takes 31 bytes, and pixel (2, 1) starts at 31 + 1 + 6 =
   * 38.
   */
  private readonly points: Buffer;

  constructor(
    private readonly side: number,
    ground: string,
  ) {
    this.length = 1 + 3 * side;
    this.points = Buffer.alloc(this.length * side);
    const colour = partsOf(ground);
    const row = Buffer.from([0, ...Array.from({ length: side }, () => colour).flat()]);
    for (let y = 0; y < side; y++) row.copy(this.points, y * this.length);
  }

  /** Draws a line with round ends. */
  line(places: readonly Place[], width: number, paint: string): void {
    const colour = partsOf(paint);
    // The extra half pixel makes the soft edge: width 4 gives 2.5, so paint is full up to distance
    // 1.5, half at 2 and gone at 2.5.
    const reach = width / 2 + 0.5;
    // The index counts from the second place, so it points at the one before. A single place draws
    // nothing.
    places.slice(1).forEach((to, index) => this.stroke(places[index], to, reach, colour));
  }

  /**
   * Fills a polygon, joining the last corner to the first. Areas enclosed twice stay bare, as
   * crossings are filled in pairs.
   */
  shape(corners: readonly Place[], paint: string): void {
    const colour = partsOf(paint);
    const [top, bottom] = this.within(corners.map(([, y]) => y));
    for (let y = top; y <= bottom; y++) {
      const covered = new Float32Array(this.side);
      for (let layer = 0; layer < LAYERS; layer++) {
        const height = y + (layer + 0.5) / LAYERS;
        const edges = corners
          .flatMap(([x1, y1], index) => {
            const [x2, y2] = corners[(index + 1) % corners.length];
            // Counts edges with exactly one end below the sample height. This skips level edges,
            // which would divide by zero, and keeps the number of crossings even.
            return y1 > height === y2 > height ? [] : x1 + ((height - y1) / (y2 - y1)) * (x2 - x1);
          })
          .sort((one, other) => one - other);
        for (let edge = 0; edge < edges.length; edge += 2) {
          const [from, to] = [Math.max(0, edges[edge]), Math.min(this.side, edges[edge + 1])];
          for (let x = Math.floor(from); x < to; x++) {
            // A span from 2.25 to 4 adds 0.75 / 4 to pixel 2 and 1 / 4 to pixel 3.
            covered[x] += (Math.min(x + 1, to) - Math.max(x, from)) / LAYERS;
          }
        }
      }
      // Blends once after all layers; four blends of a quarter each would cover only about 68 per
      // cent.
      covered.forEach((part, x) => part && this.paint(x, y, colour, part));
    }
  }

  png(): Buffer {
    const header = Buffer.alloc(13);
    header.writeUInt32BE(this.side, 0);
    header.writeUInt32BE(this.side, 4);
    // RGB, 8 bits each.
    header.set([8, 2], 8);
    return Buffer.concat([
      SIGNATURE,
      chunk('IHDR', header),
      chunk('IDAT', deflateSync(this.points, { level: 1 })),
      chunk('IEND', Buffer.alloc(0)),
    ]);
  }

  private stroke(from: Place, to: Place, reach: number, colour: readonly number[]): void {
    const [right, down] = [to[0] - from[0], to[1] - from[1]];
    // A stroke without length gets 1 to avoid dividing by zero, and becomes a round dot.
    const length = Math.hypot(right, down) || 1;
    const [top, bottom] = this.within([from[1], to[1]], reach);
    for (let y = top; y <= bottom; y++) {
      // The part of the row that the line can touch.
      const height = y + 0.5 - from[1];
      const isLevel = Math.abs(down) < 0.01;
      const middle = isLevel ? from[0] : from[0] + (height * right) / down;
      // Half the width of the stroke along the row: 3 right and 4 down with reach 2 gives 2 * 5 /
      // 4 = 2.5. A level line would divide by almost zero, so only its ends limit it.
      const breadth = isLevel ? Infinity : (reach * length) / Math.abs(down);
      const [low, high] = [Math.min(from[0], to[0]) - reach, Math.max(from[0], to[0]) + reach];
      const first = Math.max(0, Math.floor(Math.max(low, middle - breadth)));
      const last = Math.min(this.side - 1, Math.ceil(Math.min(high, middle + breadth)));
      for (let x = first; x <= last; x++) {
        const away = x + 0.5 - from[0];
        // The nearest point of the line, as a share of its length. The limits 0 and 1 make the
        // ends round.
        const along = Math.min(1, Math.max(0, (away * right + height * down) / length ** 2));
        const distance = Math.hypot(away - along * right, height - along * down);
        if (distance < reach) this.paint(x, y, colour, Math.min(1, reach - distance));
      }
    }
  }

  /** The rows between two points, limited to the picture. */
  private within(heights: readonly number[], margin = 0): [number, number] {
    return [
      Math.max(0, Math.floor(Math.min(...heights) - margin)),
      Math.min(this.side - 1, Math.ceil(Math.max(...heights) + margin)),
    ];
  }

  private paint(x: number, y: number, colour: readonly number[], part: number): void {
    const start = y * this.length + 1 + 3 * x;
    for (let one = 0; one < 3; one++) {
      // The share must lie between 0 and 1, since a byte wraps around instead of stopping at 255.
      this.points[start + one] += (colour[one] - this.points[start + one]) * part;
    }
  }
}

/** Parses a colour such as #17302b. */
const partsOf = (colour: string) =>
  [1, 3, 5].map((start) => parseInt(colour.slice(start, start + 2), 16));

/**
 * The length counts the content alone, while the checksum covers name and content.
 */
function chunk(name: string, content: Buffer): Buffer {
  const named = Buffer.concat([Buffer.from(name), content]);
  const [length, sum] = [Buffer.alloc(4), Buffer.alloc(4)];
  length.writeUInt32BE(content.length);
  sum.writeUInt32BE(crc32(named));
  return Buffer.concat([length, named, sum]);
}
