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
 * Base of structural directives that show their content while a condition holds. The content is
 * re-created only when the result changes.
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
