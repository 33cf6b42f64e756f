import { DOCUMENT, Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { BehaviorSubject } from 'rxjs';

interface Visit {
  /** Id of the last navigation to this page. The browser restores it with the history entry. */
  id: number;
  url: string;
  /** Opened by `goBack()`: the entry before it in the browser history is the page that the member has left. */
  isReturn?: boolean;
  /** What the page kept in its history entry when the member went on */
  state?: EntryState;
}

/** Data of an entry of the browser history */
type EntryState = { place?: number; [kept: string]: unknown } | null;

/** This checkout step only redirects. */
const REDIRECTING_URL = '/vensa-cart/personalization';

/** Members are sent on to their own home. */
const HOME = '/';

/** The visited pages, for the back controls of the phone shell: the browser history cannot be read. */
@Injectable({ providedIn: 'root' })
export class RouterHistoryService {
  private readonly document = inject(DOCUMENT);
  private readonly location = inject(Location);
  private readonly router = inject(Router);

  /** Addresses to go back to, the most recent last. */
  readonly previousUrl$ = new BehaviorSubject<readonly string[]>([]);
  readonly currentUrl$ = new BehaviorSubject<string | null>(null);

  /** True while `goBack()` opens the previous page */
  isGoingBack = false;

  private history: Visit[] = [];
  private currentIndex = 0;
  /** Of the current page in the browser history. Times keep the order also after a reload. */
  private place = Date.now();

  /** Called once, before the first navigation. */
  watchForRoutesChanges(): void {
    let start: NavigationStart | undefined;
    let replaces = false;
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationStart) {
        start = event;
        replaces = this.router.currentNavigation()?.extras.replaceUrl === true;
        this.keepState(event);
      } else if (event instanceof NavigationEnd && start) {
        const visit = { id: event.id, url: event.urlAfterRedirects };
        if (start.navigationTrigger === 'imperative') this.goOn(visit, replaces);
        if (start.navigationTrigger === 'popstate')
          this.goTo(visit, start.restoredState?.navigationId);
        this.markEntry(replaces);
        this.publish();
      }
    });
  }

  /** Resolves to false if there is no previous page, but the browser's Back leads to one. */
  async goBack(): Promise<boolean> {
    const trail = this.previousUrl$.value;
    const previous = trail.at(-1) ?? (this.history[this.currentIndex]?.isReturn ? HOME : undefined);
    if (previous === undefined) return false;
    // Ignore a double tap while the page loads.
    if (this.isGoingBack) return true;
    this.isGoingBack = true;
    try {
      await this.router.navigateByUrl(previous, { state: this.stateOf(previous) });
    } finally {
      this.isGoingBack = false;
      // A guard has refused the page: skip it next time.
      if (this.router.url !== previous) this.previousUrl$.next(trail.slice(0, -1));
    }
    return true;
  }

  /**
   * From the current page to this entry of the browser history: below 0 for an earlier one, NaN for one that the router
   * has not made, such as a link within the page.
   */
  stepsTo(state: unknown): number {
    return ((state as EntryState)?.place ?? NaN) - this.place;
  }

  /** Where the browser's Back leads. Undefined on the first page, and if that page was opened before a reload. */
  get pageBefore(): string | undefined {
    const before: Visit | undefined = this.history[this.currentIndex - 1];
    return before?.url;
  }

  /** Removes the most recent address. */
  deletePreviousUrl(): void {
    this.previousUrl$.next(this.previousUrl$.value.slice(0, -1));
  }

  private goOn(visit: Visit, replaces: boolean): void {
    const kept = this.history.slice(0, this.currentIndex + (replaces ? 0 : 1));
    const isReturn = this.isGoingBack || (replaces && this.history[this.currentIndex]?.isReturn);
    this.history = [...kept, { ...visit, isReturn }];
    this.currentIndex = kept.length;
  }

  /** After the browser's own buttons, the entry is already that of the next page. */
  private keepState({ navigationTrigger }: NavigationStart): void {
    const visit: Visit | undefined = this.history[this.currentIndex];
    if (!visit || navigationTrigger === 'popstate') return;
    visit.state = this.location.getState() as EntryState;
  }

  /** Of the last visit. The new entry gets a place of its own. */
  private stateOf(url: string): object {
    const visits = this.history.slice(0, this.currentIndex + 1).reverse();
    return { ...visits.find((visit) => visit.url === url)?.state, place: undefined };
  }

  /** The order of entries from before a reload is unknown: the history starts again there. */
  private goTo(visit: Visit, restoredId: number | undefined): void {
    // The ids start again at a reload, so that an older entry may have the same one.
    const index = this.history.findIndex(({ id, url }) => id === restoredId && url === visit.url);
    this.currentIndex = Math.max(index, 0);
    if (index >= 0) {
      this.history[index].id = visit.id;
    } else {
      this.history = [visit];
      this.previousUrl$.next([]);
    }
  }

  /** Marks the entries of the browser history: the router's own ids start again at a reload. */
  private markEntry(replaces: boolean): void {
    const entries = this.document.defaultView?.history;
    const state = entries?.state as EntryState;
    const next = replaces ? this.place : Math.max(Date.now(), this.place + 1);
    this.place = state?.place ?? next;
    if (state?.place === undefined) entries?.replaceState({ ...state, place: this.place }, '');
  }

  private publish(): void {
    const { url: current, isReturn } = this.history[this.currentIndex];
    const before = this.pageBefore;
    let stack = this.previousUrl$.value;
    if (stack.includes(current)) {
      stack = stack.slice(0, stack.indexOf(current));
    } else if (
      before &&
      !isReturn &&
      before !== stack.at(-1) &&
      !current.includes(REDIRECTING_URL)
    ) {
      stack = [...stack, before];
    }
    this.previousUrl$.next(stack);
    this.currentUrl$.next(current);
  }
}
