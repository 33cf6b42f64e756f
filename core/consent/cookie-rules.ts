import { computed, Directive, inject, input, linkedSignal, type Signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectAuthenticatedUser } from '../session/user.selectors';
import { ViewRule } from '../shell/view-rules/view-rule';
import type { AppState } from '../startup/app-state';
import { consentOf } from './cookies.model';
import { selectCookiesAuthorizations } from './cookies.selectors';

const injectStore = () => inject<Store<AppState>>(Store);

/** The last decision holds until there is another one. */
const lastDecision = (decision: Signal<boolean | undefined>) =>
  linkedSignal<boolean | undefined, boolean | undefined>({
    source: decision,
    computation: (now, last) => now ?? last?.value,
  });

/** While the member accepts a kind of cookies: `*coreIfCookieAccepted="'quvo'"`. */
@Directive({ selector: '[coreIfCookieAccepted]' })
export class IfCookieAcceptedDirective extends ViewRule {
  readonly type = input.required<string>({ alias: 'coreIfCookieAccepted' });

  private readonly categories = injectStore().selectSignal(selectCookiesAuthorizations);
  private readonly member = injectStore().selectSignal(selectAuthenticatedUser);
  private readonly accepted = lastDecision(
    computed(() => {
      const category = this.categories()?.find(({ type }) => type === this.type());
      const member = this.member();
      return category && member ? consentOf(member.id, category) : undefined;
    }),
  );
  protected readonly holds = computed(() => this.accepted() === true);
}

/** While a kind of cookies is refused, by the member or, before anybody signed in, on this device. */
@Directive({ selector: '[coreIfCookieDenied]' })
export class IfCookieDeniedDirective extends ViewRule {
  readonly type = input.required<string>({ alias: 'coreIfCookieDenied' });

  private readonly categories = injectStore().selectSignal(selectCookiesAuthorizations);
  private readonly member = injectStore().selectSignal(selectAuthenticatedUser);
  private readonly accepted = lastDecision(
    computed(() => {
      const category = this.categories()?.find(({ type }) => type === this.type());
      const member = this.member();
      return category && member !== false ? consentOf(member?.id, category) : undefined;
    }),
  );
  protected readonly holds = computed(() => this.accepted() === false);
}
