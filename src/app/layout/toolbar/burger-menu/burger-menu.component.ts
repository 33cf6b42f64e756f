/*
 * Adds focus handling and panel placement to the inherited burger menu. Each toggle first measures
 * the header's bottom edge and passes it to the styles through the --bar-bottom custom property.
 * An effect follows the sub-panel's back button: when it appears, focus moves to it, and when it
 * goes, focus returns to the element that had it before.
 */
import { DOCUMENT } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { TrackingDirective } from '@core/consent/tracking.directive';
import { DefaultBurgerMenuComponent } from '@core/header/burger-menu.component';
import { catalogQuery } from '@core/header/menu-category';
import { MenuToggleDirective } from '@core/header/menu-toggle.directive';
import { IconComponent } from '@core/screens/icon.component';
import { IfModulesEnabledDirective } from '@core/screens/view-rules/module-rules';
import { AccountListComponent } from '../account-list/account-list.component';
import { MemberGreetingComponent } from '../account-list/member-greeting.component';
import { CartLinkComponent } from '../cart-link.component';
import { ToolbarFirstRowComponent } from '../first-row/first-row.component';

@Component({
  selector: 'app-burger-menu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[style.--bar-bottom.px]': 'barBottom()' },
  imports: [
    AccountListComponent,
    CartLinkComponent,
    IconComponent,
    IfModulesEnabledDirective,
    MemberGreetingComponent,
    MenuToggleDirective,
    PageLinkDirective,
    ToolbarFirstRowComponent,
    TrackingDirective,
    TranslatePipe,
  ],
  templateUrl: './burger-menu.component.html',
  styleUrl: './burger-menu.component.scss',
})
export class BurgerMenuComponent extends DefaultBurgerMenuComponent {
  /**
   * Templates see class members but not module imports, hence this field.
   */
  protected readonly catalogQuery = catalogQuery;

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Undefined while no element marked #back is rendered, which the effect takes as "no sub-panel
   * is open".
   */
  private readonly back = viewChild<ElementRef<HTMLElement>>('back');
  private readonly panel = viewChild<ElementRef<HTMLElement>>('panel');

  /** Top of the panel: lower while an alert is above the header. */
  protected readonly barBottom = signal(0);

  constructor() {
    super();
    const page = inject(DOCUMENT);
    // Kept outside the effect so that it survives from the opening run to the closing one.
    let entry: Element | null = null;
    // Moves the focus into an opened sub-panel, and back to its entry when it closes.
    effect(() => {
      const back = this.back()?.nativeElement;
      // Has to be read before focus() below, or the back button itself would be remembered as the
      // entry.
      if (back) entry = page.activeElement;
      // On the first run with nothing open both are empty, so no focus is moved.
      const target = back ?? entry;
      // The sub-panel slides in: scrolling to its button would move it sideways.
      if (target instanceof HTMLElement) target.focus({ preventScroll: !!back });
      // Starts the sub-panel at its top, even if the panel was scrolled down to reach the entry.
      if (back) this.panel()?.nativeElement.scrollTo(0, 0);
    });
  }

  protected override onToggleBurgerMenu(): void {
    // Measured before the base class toggles, in viewport pixels: a header 60 px high that starts
    // at 40 px gives 100. Without a header around this element the value is 0.
    this.barBottom.set(this.element.closest('header')?.getBoundingClientRect().bottom ?? 0);
    super.onToggleBurgerMenu();
  }
}
