import { DOCUMENT } from '@angular/common';
import { Directive, inject, input, output } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { EMPTY, filter, fromEvent, map, merge, switchMap, tap, type Observable } from 'rxjs';
import { MenuService } from './menu.service';

/**
 * Clicks in dialogs and alerts leave menus open. So does the hidden text area that the clipboard
 * focuses.
 */
const OVER_THE_PAGE = '.cdk-overlay-container, body > textarea';

/**
 * Closes an open menu on a click or focus outside of it, and on Escape, which also restores the
 * focus.
 */
@Directive({ selector: '[coreMenuToggle]' })
export class MenuToggleDirective {
  private readonly document = inject(DOCUMENT);
  private readonly menus = inject(MenuService);

  readonly coreMenuToggleKey = input<string>();
  /** All elements of the menu, including the button that opens it. */
  readonly coreMenuToggleElements = input<readonly Element[]>([]);
  /** The directive has closed the menu. */
  readonly coreMenuToggled = output<true>();

  constructor() {
    toObservable(this.coreMenuToggleKey)
      .pipe(
        switchMap((key) =>
          key
            ? this.menus.getMenuState(key).pipe(
                switchMap((opened) => (opened ? this.watchForLeaving() : EMPTY)),
                map(() => key),
              )
            : EMPTY,
        ),
        takeUntilDestroyed(),
      )
      .subscribe((key) => {
        this.menus.toggleMenu(key);
        this.coreMenuToggled.emit(true);
      });
  }

  private watchForLeaving(): Observable<Event> {
    const opener = this.document.activeElement;
    return merge(
      merge(fromEvent(this.document, 'click'), fromEvent(this.document, 'focusin')).pipe(
        filter((event) => !this.isInside(event)),
      ),
      fromEvent<KeyboardEvent>(this.document, 'keydown').pipe(
        // A dialog above the menu has handled the key.
        filter((event) => event.key === 'Escape' && !event.defaultPrevented),
        tap((event) => {
          event.preventDefault();
          if (this.isInside(event) && opener instanceof HTMLElement) opener.focus();
        }),
      ),
    );
  }

  /** Reads the event's path: the click may have removed its target from the document. */
  private isInside(event: Event): boolean {
    const elements = this.coreMenuToggleElements();
    return event
      .composedPath()
      .some(
        (target) =>
          target instanceof Element && (elements.includes(target) || target.matches(OVER_THE_PAGE)),
      );
  }
}
