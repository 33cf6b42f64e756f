import { computed, Directive, inject, input, linkedSignal, type Signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectAuthenticatedUser } from '../session/user.selectors';
import { ViewRule } from '../screens/view-rules/view-rule';
import { consentOf } from './cookies.model';
import { selectCookiesAuthorizations } from './cookies.selectors';

const injectStore = () => inject(Store);

/** Keeps the last decision while the new one is undefined. */
const lastDecision = (decision: Signal<boolean | undefined>) =>
  linkedSignal<boolean | undefined, boolean | undefined>({
    source: decision,
    computation: (now, last) => now ?? last?.value,
  });

type Member = ReturnType<typeof selectAuthenticatedUser>;

/** The decision for a cookie type; undefined until the member is known. */
function injectDecision(type: Signal<string>, isSettled: (member: Member) => boolean) {
  const categories = injectStore().selectSignal(selectCookiesAuthorizations);
  const member = injectStore().selectSignal(selectAuthenticatedUser);
  return lastDecision(
    computed(() => {
      const category = categories()?.find((candidate) => candidate.type === type());
      const decider = member();
      return category && isSettled(decider)
        ? consentOf(decider ? decider.id : undefined, category)
        : undefined;
    }),
  );
}

/** Renders its content if the member accepts a cookie type: `*coreIfCookieAccepted="'quvo'"`. */
@Directive({ selector: '[coreIfCookieAccepted]' })
export class IfCookieAcceptedDirective extends ViewRule {
  readonly type = input.required<string>({ alias: 'coreIfCookieAccepted' });

  private readonly accepted = injectDecision(this.type, (member) => !!member);
  protected readonly holds = computed(() => this.accepted() === true);
}

/** Renders its content if the member or visitor refuses a cookie type. */
@Directive({ selector: '[coreIfCookieDenied]' })
export class IfCookieDeniedDirective extends ViewRule {
  readonly type = input.required<string>({ alias: 'coreIfCookieDenied' });

  private readonly accepted = injectDecision(this.type, (member) => member !== false);
  protected readonly holds = computed(() => this.accepted() === false);
}
