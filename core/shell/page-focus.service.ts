import { DOCUMENT } from '@angular/common';
import { afterNextRender, inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { distinctUntilChanged, map, Observable, skip, switchMap } from 'rxjs';
import { openedPages } from '../addresses/current-url';

/**
 * Puts the focus on the title of each page that is opened. Who listens hears where they are, and the
 * next Tab leads into the page instead of through the header once more.
 */
@Injectable({ providedIn: 'root' })
export class PageFocusService {
  private readonly document = inject(DOCUMENT);
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);

  /** The first page is left alone: the browser begins it at its top. */
  start(): void {
    openedPages(this.router)
      .pipe(
        // Filters and page numbers change the query, under the hands of whoever presses them.
        map((address) => address.split(/[?#]/)[0]),
        distinctUntilChanged(),
        skip(1),
        switchMap(() => this.title()),
      )
      .subscribe((title) => this.focus(title));
  }

  focusContent(): void {
    const content = this.document.querySelector<HTMLElement>('main');
    if (content) this.focus(content);
  }

  /**
   * Waits for a title that is still on its way, unless the focus goes elsewhere in the meantime. It
   * stays in a menu or a dialog that is open over the page.
   */
  private title(): Observable<HTMLElement> {
    return new Observable((subscriber) => {
      const { activeElement, body, documentElement } = this.document;
      const watcher = new MutationObserver(() => look());
      const look = () => {
        const title = this.document.querySelector<HTMLElement>('main h1');
        const isFree =
          [activeElement, body].includes(this.document.activeElement) &&
          !activeElement?.closest('[role=dialog]') &&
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
