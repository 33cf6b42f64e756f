/*
 * Two opposite structural directives that show content depending on whether the current URL
 * matches a list of rules. A new URL or a new list re-evaluates `holds`, and ViewRule updates the
 * view.
 */
import { computed, Directive, inject, input } from '@angular/core';
import { CURRENT_URL } from '../../addresses/current-url';
import { matchesUrlRules, type UrlRule } from '../../addresses/url-rule';
import { ViewRule } from './view-rule';

@Directive({ selector: '[coreIfUrl]' })
export class IfUrlDirective extends ViewRule {
  readonly urls = input.required<readonly UrlRule[]>({ alias: 'coreIfUrl' });
  private readonly url = inject(CURRENT_URL);
  protected readonly holds = computed(() => matchesUrlRules(this.url(), this.urls()));
}

@Directive({ selector: '[coreIfNotUrl]' })
export class IfNotUrlDirective extends ViewRule {
  readonly urls = input.required<readonly UrlRule[]>({ alias: 'coreIfNotUrl' });
  private readonly url = inject(CURRENT_URL);
  /**
   * Exact negation: for equal rules, one of the two directives shows its content.
   */
  protected readonly holds = computed(() => !matchesUrlRules(this.url(), this.urls()));
}
