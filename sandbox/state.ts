/**
 * What the outside world remembers between two calls. Each area keeps its own slice, declared beside
 * its routes:
 *
 *     const carts = new Slice(() => new Map<string, Cart>());
 *     carts.of(state).get(id);
 */
export class State {
  /** Slices hang on this object, so a new one forgets them all at once. */
  world = {};

  reset(): void {
    this.world = {};
  }
}

export class Slice<T> {
  private readonly values = new WeakMap<object, { value: T }>();

  constructor(private readonly initial: () => T) {}

  of(state: State): T {
    let held = this.values.get(state.world);
    if (!held) {
      held = { value: this.initial() };
      this.values.set(state.world, held);
    }
    return held.value;
  }

  /** The next read starts from the initial value again. */
  reset(state: State): void {
    this.values.delete(state.world);
  }
}
