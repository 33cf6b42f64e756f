import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { BehaviorSubject } from 'rxjs';

interface Visit {
  /** The navigation that led there last: the browser gives it back with the history entry. */
  id: number;
  url: string;
}

/** A step of the checkout that sends visitors on: it is no page to come back from. */
const BACKLIST_URL = '/vensa-cart/personalization';

/**
 * The pages that lead back from the current one, for the back controls of the phone shell. The
 * browser's own history cannot be read.
 */
@Injectable({ providedIn: 'root' })
export class RouterHistoryService {
  private readonly router = inject(Router);

  /** Addresses to go back to, the latest last. */
  readonly previousUrl$ = new BehaviorSubject<readonly string[]>([]);
  readonly currentUrl$ = new BehaviorSubject<string | null>(null);

  private history: Visit[] = [];
  private currentIndex = 0;
  private isGoingBack = false;

  /** Called once, before the first navigation. */
  watchForRoutesChanges(): void {
    let start: NavigationStart | undefined;
    let replaces = false;
    this.router.events.subscribe((event) => {
      if (event instanceof NavigationStart) {
        start = event;
        replaces = this.router.currentNavigation()?.extras.replaceUrl === true;
      } else if (event instanceof NavigationEnd && start) {
        const visit = { id: event.id, url: event.urlAfterRedirects };
        if (start.navigationTrigger === 'imperative') this.goOn(visit, replaces);
        if (start.navigationTrigger === 'popstate')
          this.goTo(visit, start.restoredState?.navigationId);
        this.publish();
      }
    });
  }

  /** Opens the page before, and tells whether there is one. */
  async goBack(): Promise<boolean> {
    const trail = this.previousUrl$.value;
    const previous = trail.at(-1);
    if (previous === undefined) return false;
    // A second tap while the page is on its way means the same step.
    if (this.isGoingBack) return true;
    this.isGoingBack = true;
    try {
      await this.router.navigateByUrl(previous);
    } finally {
      this.isGoingBack = false;
      // Refused, or gone: the next tap leads one page further back.
      if (this.router.url !== previous) this.previousUrl$.next(trail.slice(0, -1));
    }
    return true;
  }

  /** Forgets the latest address to go back to. */
  deletePreviousUrl(): void {
    this.previousUrl$.next(this.previousUrl$.value.slice(0, -1));
  }

  private goOn(visit: Visit, replaces: boolean): void {
    const kept = this.history.slice(0, this.currentIndex + (replaces ? 0 : 1));
    this.history = [...kept, visit];
    this.currentIndex = kept.length;
  }

  /** An entry from before the page was loaded is not known: the first one stands for it. */
  private goTo({ id }: Visit, restoredId: number | undefined): void {
    const index = this.history.findIndex((visit) => visit.id === restoredId);
    this.currentIndex = Math.max(index, 0);
    if (index >= 0) this.history[index].id = id;
  }

  private publish(): void {
    const current = this.history[this.currentIndex].url;
    const before: Visit | undefined = this.history[this.currentIndex - 1];
    let stack = this.previousUrl$.value;
    if (stack.includes(current)) {
      stack = stack.slice(0, stack.indexOf(current));
    } else if (before && before.url !== stack.at(-1) && !current.includes(BACKLIST_URL)) {
      stack = [...stack, before.url];
    }
    this.previousUrl$.next(stack);
    this.currentUrl$.next(current);
  }
}
