/*
 * Four structural directives that show or hide content by the language selected in the store. Each
 * one supplies a `holds` signal, which the effect in ViewRule reads to create or clear the
 * content. The language is itself a signal, so a change in the store re-evaluates the rules.
 */
import { computed, Directive, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectSelectedLang } from '../../languages/lang.selectors';
import { ViewRule } from './view-rule';

/**
 * Calls inject(), so it must run in an injection context such as a field initialiser.
 */
const injectSelectedLang = () => inject(Store).selectSignal(selectSelectedLang);

@Directive({ selector: '[coreIfLangIs]' })
export class IfLangIsDirective extends ViewRule {
  readonly langCode = input.required<string>({ alias: 'coreIfLangIs' });
  private readonly lang = injectSelectedLang();
  protected readonly holds = computed(() => this.lang()?.code === this.langCode());
}

@Directive({ selector: '[coreIfLangIsNot]' })
export class IfLangIsNotDirective extends ViewRule {
  readonly langCode = input.required<string>({ alias: 'coreIfLangIsNot' });
  private readonly lang = injectSelectedLang();
  /**
   * With no language selected, `undefined !== 'nl'` is true, so the content shows.
   */
  protected readonly holds = computed(() => this.lang()?.code !== this.langCode());
}

@Directive({ selector: '[coreIfLangSet]' })
export class IfLangSetDirective extends ViewRule {
  private readonly lang = injectSelectedLang();
  protected readonly holds = computed(() => this.lang() !== null);
}

@Directive({ selector: '[coreIfLangNotSet]' })
export class IfLangNotSetDirective extends ViewRule {
  private readonly lang = injectSelectedLang();
  protected readonly holds = computed(() => this.lang() === null);
}
