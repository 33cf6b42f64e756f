/*
 * Directives that show a piece of a template depending on the session in the store. Each hands a
 * holds signal to its base class ViewRule, computed from the user state or the teaser selector.
 * The first two wait for a finished login check; from then on exactly one of them holds.
 */
import { computed, Directive, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { skipWhile } from 'rxjs';
import { selectUser, selectUserTeaser } from '../session/user.selectors';
import type { AppState } from '../startup/app-state';
import { ViewRule } from './view-rule';

/**
 * Must run in an injection context, which the field initialisers below provide.
 */
const injectStore = () => inject<Store<AppState>>(Store);

/** The session from its first finished check on: before it, neither side of a rule may show. */
const injectCheckedUser = () =>
  toSignal(
    injectStore()
      .select(selectUser)
      .pipe(skipWhile((user) => !user.loginChecked)),
  );

/** For members, and for whoever is shown a partner in preview. */
@Directive({ selector: '[coreIfLoggedIn]' })
export class IfLoggedInDirective extends ViewRule {
  private readonly user = injectCheckedUser();
  /**
   * A later sign-in may reset loginChecked, but skipWhile no longer looks at it, so the piece does
   * not flicker.
   */
  protected readonly holds = computed(() => {
    const user = this.user();
    return !!user && (user.loggedIn || !!user.preview);
  });
}

@Directive({ selector: '[coreIfLoggedOut]' })
export class IfLoggedOutDirective extends ViewRule {
  private readonly user = injectCheckedUser();
  protected readonly holds = computed(() => {
    const user = this.user();
    // Not a plain negation of the rule above: while the user is undefined, both must be false.
    return !!user && !user.loggedIn && !user.preview;
  });
}

@Directive({ selector: '[coreIfLoginChecked]' })
export class IfLoginCheckedDirective extends ViewRule {
  private readonly user = injectStore().selectSignal(selectUser);
  /**
   * Reads the current state without skipWhile, so it turns false again whenever loginChecked does.
   */
  protected readonly holds = computed(() => this.user().loginChecked);
}

@Directive({ selector: '[coreIfTeaser]' })
export class IfTeaserDirective extends ViewRule {
  protected readonly holds = injectStore().selectSignal(selectUserTeaser);
}

@Directive({ selector: '[coreIfNotTeaser]' })
export class IfNotTeaserDirective extends ViewRule {
  private readonly teaser = injectStore().selectSignal(selectUserTeaser);
  protected readonly holds = computed(() => !this.teaser());
}
