/**
 * The sandbox's data. Each area declares a slice beside its routes:
 *
 *     const carts = new Slice(() => new Map<string, Cart>());
 *     carts.of(state).get(id);
 */
export class State {
  /** The key under which slices keep their values: a new object resets them all. */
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

  /** Resets this slice alone. */
  reset(state: State): void {
    this.values.delete(state.world);
  }
}
