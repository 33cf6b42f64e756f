/*
 * Runs the dialog in which a member accepts, refuses or picks cookie categories. The list comes
 * from the store into a signal for the view, and decisions go back as actions that carry the
 * member's id. The dialog does not close itself on a click but waits for the save to succeed, for
 * a sign-out or for a page being opened. Switches alter an unsaved copy held by the cookie
 * service, which is discarded when the dialog is destroyed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  signal,
  viewChildren,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatDialogRef } from '@angular/material/dialog';
import { Router } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { filter, merge, pairwise, take } from 'rxjs';
import { NativeShellService } from '../native/native-shell.service';
import { openedPages } from '../addresses/current-url';
import type { UserState } from '../session/user.model';
import { selectLoggedIn, selectUser } from '../session/user.selectors';
import { CookieService, isInformationPage } from './cookie.service';
import {
  AllowAllCookies,
  DisallowAllCookies,
  SaveCookies,
  SaveCookiesSuccess,
  ToggleCookie,
} from './cookies.actions';
import type { CookiesAuthorization } from './cookies.model';
import { selectCookiesAuthorizations } from './cookies.selectors';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';

/** Lets members choose their cookies. Closes after a decision or at sign-out. */
@Component({
  selector: 'core-cookie-config-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCookieConfigModalComponent implements OnInit {
  protected readonly store = inject(Store);
  protected readonly dialog = inject<MatDialogRef<unknown>>(MatDialogRef);
  private readonly actions$ = inject(Actions);
  private readonly cookies = inject(CookieService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly router = inject(Router);
  private readonly session = this.store.selectSignal(selectUser);

  /**
   * Read once at creation. If true, the member has to decide, and of the opened pages only an
   * information page closes the dialog.
   */
  readonly isCloseDisabled = this.dialog.disableClose === true;
  protected readonly isNativeApp = inject(NativeShellService).isNativeApp();

  readonly cookiesAuthorizations = signal<CookiesAuthorization[] | undefined>(undefined);

  /** Expansion panels of views that list each category, marked `#panel`. */
  private readonly panels = viewChildren<{ toggle(): void }>('panel');

  ngOnInit(): void {
    this.store.dispatch(SendTrack({ tagId: TrackingTags.Nav_12, kValue: 'modal-cookies' }));
    // The store emits its current value on subscribing, so the hook already runs once during
    // ngOnInit, perhaps with an undefined list. The signal is set first, so the hook sees the new
    // list.
    this.store
      .select(selectCookiesAuthorizations)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((list) => {
        this.cookiesAuthorizations.set(list);
        this.afterCookieInit();
      });
    // Needs a change from signed in to signed out. A first value of false has no predecessor, so
    // it does not close a dialog that has just opened.
    const signedOut$ = this.store.select(selectLoggedIn).pipe(
      pairwise(),
      filter(([, loggedIn]) => !loggedIn),
    );
    // Links in the texts open pages that the dialog would cover.
    const isLeft$ = openedPages(this.router).pipe(
      filter((address) => !this.isCloseDisabled || isInformationPage(address)),
    );
    // Waits for SaveCookiesSuccess rather than SaveCookies, so a failed save leaves the dialog
    // open.
    merge(this.actions$.pipe(ofType(SaveCookiesSuccess)), signedOut$, isLeft$)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.dialog.close());
    // Covers every way of closing, including those that do not pass through the subscription
    // above.
    this.destroyRef.onDestroy(() => this.cookies.discardUnsavedChanges());
  }

  /** Hook for subclasses: called after each change of the list. */
  protected afterCookieInit(): void {
    return;
  }

  onAllowAll(): void {
    this.withMember((userId) =>
      this.store.dispatch(AllowAllCookies({ requiredOnly: false, userId })),
    );
  }

  onDisallowAll(): void {
    this.withMember((userId) => this.store.dispatch(DisallowAllCookies({ userId })));
  }

  onSave(): void {
    this.withMember((userId) => this.store.dispatch(SaveCookies({ userId })));
  }

  /** Handles the switch of one category. The click also toggles its panel: undone here. */
  onChange(cookieId: number, { checked }: { checked: boolean }, index: number): void {
    // Views without panels have none at this index, hence the optional call.
    this.panels()[index]?.toggle();
    const userId = this.memberId(this.session());
    if (userId) this.store.dispatch(ToggleCookie({ cookieId, userId, state: checked }));
  }

  /** Calls `act` once the member's id is known, unless the dialog closes first. */
  protected withMember(act: (userId: number) => void): void {
    // Runs at once if the id is known. Otherwise it waits for the first defined id, and take(1)
    // keeps later changes of the user from repeating the decision. The explicit destroyRef is
    // needed as this is called outside an injection context.
    this.store
      .select((state) => this.memberId(selectUser(state)))
      .pipe(
        filter((userId) => userId !== undefined),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(act);
  }

  /** After a sign-in, the member's record may still be loading. */
  private memberId({ loggedIn, user }: UserState): number | undefined {
    // The record wins if it is loaded; a user of false or null counts as none. While signed in
    // without a record, the id kept by the cookie service is used, and when signed out there is
    // none, so withMember keeps waiting.
    return (user || undefined)?.id ?? (loggedIn ? this.cookies.memberId : undefined);
  }
}
