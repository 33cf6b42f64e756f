/*
 * Turns the sign-in state of the store into conditions for templates. Each directive gives its
 * base class `ViewRule` a signal named `holds`. The rules for members and visitors share
 * `injectSignedIn`, whose undefined matches neither of them until the check has ended.
 */
import { computed, Directive, inject, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { map, skipWhile } from 'rxjs';
import { selectUser, selectUserTeaser } from './user.selectors';
import { ViewRule } from '../screens/view-rules/view-rule';

const injectStore = () => inject(Store);

/** True for members and in partner previews. Undefined until the first sign-in check has ended. */
export function injectSignedIn(): Signal<boolean | undefined> {
  // `skipWhile` tests only up to the first checked state. If `loginChecked` turns false later,
  // values still pass, which a `filter` would hold back.
  return toSignal(
    injectStore()
      .select(selectUser)
      .pipe(
        skipWhile((user) => !user.loginChecked),
        map((user) => user.loggedIn || !!user.preview),
      ),
  );
}

@Directive({ selector: '[coreIfLoggedIn]' })
export class IfLoggedInDirective extends ViewRule {
  private readonly signedIn = injectSignedIn();
  protected readonly holds = computed(() => this.signedIn() === true);
}

@Directive({ selector: '[coreIfLoggedOut]' })
export class IfLoggedOutDirective extends ViewRule {
  private readonly signedIn = injectSignedIn();
  /**
   * Compared with false, since `!this.signedIn()` would also hold for undefined, before the check
   * has ended.
   */
  protected readonly holds = computed(() => this.signedIn() === false);
}

@Directive({ selector: '[coreIfLoginChecked]' })
export class IfLoginCheckedDirective extends ViewRule {
  private readonly user = injectStore().selectSignal(selectUser);
  /**
   * Follows the current state, so it can turn false again.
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
