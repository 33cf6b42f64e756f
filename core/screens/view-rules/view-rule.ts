import {
  Directive,
  effect,
  inject,
  type Signal,
  TemplateRef,
  untracked,
  ViewContainerRef,
} from '@angular/core';

/**
 * A piece of a screen that exists while a condition holds. It is destroyed when the condition fails
 * and made anew when it holds again; a change that leaves the outcome alone leaves the piece alone.
 */
@Directive()
export abstract class ViewRule {
  private readonly content = inject<TemplateRef<unknown>>(TemplateRef);
  private readonly place = inject(ViewContainerRef);

  protected abstract readonly holds: Signal<boolean>;

  constructor() {
    effect(() => {
      const holds = this.holds();
      untracked(() => {
        if (!holds) this.place.clear();
        else if (this.place.length === 0) this.place.createEmbeddedView(this.content);
      });
    });
  }
}
