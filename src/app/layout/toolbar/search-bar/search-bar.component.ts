/*
 * Adds focus control to the inherited partner search. Opening renders the field at once and
 * focuses it, an effect hands the focus to the open button when the field disappears, and the
 * arrow keys step through the field and its suggestions.
 */
import { DOCUMENT } from '@angular/common';
import {
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  effect,
  type ElementRef,
  inject,
  viewChild,
} from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { MenuToggleDirective } from '@core/header/menu-toggle.directive';
import { DefaultPartnerSearchBarComponent } from '@core/header/partner-search-bar.component';
import { IconComponent } from '@core/screens/icon.component';

@Component({
  selector: 'app-search-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, MenuToggleDirective, PageLinkDirective, TranslatePipe],
  templateUrl: './search-bar.component.html',
  styleUrl: './search-bar.component.scss',
})
export class SearchBarComponent extends DefaultPartnerSearchBarComponent {
  private readonly view = inject(ChangeDetectorRef);
  private readonly field = viewChild<ElementRef<HTMLElement>>('field');
  private readonly opener = viewChild<ElementRef<HTMLElement>>('opener');

  constructor() {
    super();
    const page = inject(DOCUMENT);
    // Remembers the previous run, so the first run without a field does not pull the focus to the
    // button.
    let wasOpened = false;
    effect(() => {
      // Reading the query here makes the effect run again when the field is added or removed.
      const field = this.field();
      // The removed field had the focus: move it to the open button.
      const isLost = wasOpened && !field && page.activeElement === page.body;
      // Browsers fall back to body when the focused element is removed. If the user has already
      // focused something else, the focus stays there.
      if (isLost) this.opener()?.nativeElement.focus({ preventScroll: true });
      wasOpened = !!field;
    });
  }

  /** Phones open the keyboard only if the field is focused within the tap event. */
  protected override open(): void {
    super.open();
    // Renders the field now; without this the query on the next line would still be empty.
    this.view.detectChanges();
    this.field()?.nativeElement.focus();
  }

  /** Arrow keys move through the field and the suggestions. */
  protected move(event: Event, step: 1 | -1): void {
    // Keeps the arrow key from moving the text cursor or scrolling the page.
    event.preventDefault();
    const form = event.currentTarget as HTMLElement;
    // Collected at each key press, as the suggestions change while typing.
    const stops = [...form.querySelectorAll<HTMLElement>('input, .found a')];
    // From the field (index 0), step 1 goes to the first suggestion. Step -1 gives index -1, which
    // finds nothing, so the focus stays put; there is no wrap-around.
    stops[stops.indexOf(event.target as HTMLElement) + step]?.focus();
  }
}
