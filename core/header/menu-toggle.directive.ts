import { DOCUMENT } from '@angular/common';
import { Directive, inject, input, output } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { EMPTY, filter, fromEvent, map, merge, switchMap, tap, type Observable } from 'rxjs';
import { MenuService } from './menu.service';

/**
 * Dialogs and alerts stand over the page: what happens in them leaves a menu below as it is. So does
 * the field that the clipboard borrows the focus for.
 */
const OVER_THE_PAGE = '.cdk-overlay-container, body > textarea';

/**
 * Closes an open menu when a click or the focus goes elsewhere, and with the Escape key, which gives
 * the focus back to where it was when the menu opened.
 */
@Directive({ selector: '[coreMenuToggle]' })
export class MenuToggleDirective {
  private readonly document = inject(DOCUMENT);
  private readonly menus = inject(MenuService);

  readonly coreMenuToggleKey = input<string>();
  /** All that belongs to the menu, with the button that opens it. */
  readonly coreMenuToggleElements = input<readonly Element[]>([]);
  /** Tells the owner of the menu that it has been closed from here. */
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
        // A dialog above the menu has taken the key for itself.
        filter((event) => event.key === 'Escape' && !event.defaultPrevented),
        tap((event) => {
          if (this.isInside(event) && opener instanceof HTMLElement) opener.focus();
        }),
      ),
    );
  }

  /** By the way of the event, since a click may have removed what was clicked. */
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
