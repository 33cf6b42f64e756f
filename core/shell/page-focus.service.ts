import { DOCUMENT } from '@angular/common';
import { afterNextRender, inject, Injectable, Injector } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { distinctUntilChanged, filter, map, Observable, skip, switchMap } from 'rxjs';
import { openedPages } from '../addresses/current-url';
import { TemplateService } from '../screens/template.service';

const DIALOG = '[role=dialog]';
const MENU_OR_SEARCH = '[aria-expanded=true], [role=search]';

/**
 * Focuses the heading of each new page: screen readers announce it, and the next Tab enters the
 * content instead of the header.
 */
@Injectable({ providedIn: 'root' })
export class PageFocusService {
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly templates = inject(TemplateService);
  private focusAtRequest: Element | null = null;

  /** Skips the first page: browsers start reading there by themselves. */
  start(): void {
    this.router.events
      .pipe(filter((event) => event instanceof NavigationStart))
      .subscribe(() => (this.focusAtRequest = this.document.activeElement));
    openedPages(this.router)
      .pipe(
        // Filters and pagination change only the query: the focus stays.
        map((address) => address.split(/[?#]/)[0]),
        distinctUntilChanged(),
        skip(1),
        // A dialog that has led here restores the focus when it closes.
        switchMap(() => this.templates.afterDialogs()),
        switchMap(() => this.title()),
      )
      .subscribe((title) => this.focus(title));
  }

  focusContent(): void {
    const content = this.document.querySelector<HTMLElement>('main');
    if (content) this.focus(content);
  }

  /**
   * Waits for the heading to render. Cancelled if the user moves the focus, while a dialog is open,
   * or if a menu or the search was opened after the page was requested. Earlier ones close.
   */
  private title(): Observable<HTMLElement> {
    return new Observable((subscriber) => {
      const { activeElement: focusAtArrival, body, documentElement } = this.document;
      const hasMoved = focusAtArrival !== this.focusAtRequest;
      const keepsFocus = hasMoved ? `${DIALOG}, ${MENU_OR_SEARCH}` : DIALOG;
      const watcher = new MutationObserver(() => look());
      const look = () => {
        const title = this.document.querySelector<HTMLElement>('main h1');
        const isFree =
          [focusAtArrival, body].includes(this.document.activeElement) &&
          !focusAtArrival?.closest(keepsFocus) &&
          !documentElement.classList.contains('noscroll');
        if (title && isFree) subscriber.next(title);
        if (title || !isFree) subscriber.complete();
      };
      const rendering = afterNextRender(
        () => {
          watcher.observe(body, { childList: true, subtree: true });
          look();
        },
        { injector: this.injector },
      );
      return () => {
        rendering.destroy();
        watcher.disconnect();
      };
    });
  }

  private focus(element: HTMLElement): void {
    element.tabIndex = -1;
    element.focus({ preventScroll: true });
  }
}
