import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injector,
  signal,
  viewChild,
  viewChildren,
} from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { TrackingDirective } from '@core/consent/tracking.directive';
import { TextDirective } from '@core/editors/text.directive';
import { CategoryMenuService } from '@core/header/category-menu.service';
import { catalogQuery, type MenuCategory } from '@core/header/menu-category';
import { MenuToggleDirective } from '@core/header/menu-toggle.directive';
import { IconComponent } from '@core/screens/icon.component';

/**
 * CSS classes for three layouts: beside the logo, in one row below it, in several rows. The first
 * that fits is used.
 */
const PLACES = ['', 'own-row', 'own-row several-rows'];

/** Category titles in a row, and a panel with the lists of the hovered one. */
@Component({
  selector: 'app-category-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IconComponent,
    MenuToggleDirective,
    PageLinkDirective,
    TextDirective,
    TrackingDirective,
    TranslatePipe,
  ],
  templateUrl: './category-bar.component.html',
  styleUrl: './category-bar.component.scss',
})
export class CategoryBarComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly panel = viewChild<ElementRef<HTMLElement>>('panel');
  private readonly titles = viewChildren<ElementRef<HTMLElement>>('title');

  protected readonly menu = inject(CategoryMenuService);
  protected readonly catalogQuery = catalogQuery;

  /** Position of the underline */
  protected readonly categoryLinkStroke = signal({ left: 0, top: 0, width: 0 });

  constructor() {
    effect((onCleanup) => {
      // In the next frame: a resize inside the callback would raise a ResizeObserver error.
      const observer = new ResizeObserver(() => requestAnimationFrame(() => this.findPlace()));
      [this.host, ...this.titles().map((title) => title.nativeElement)].forEach((element) =>
        observer.observe(element),
      );
      onCleanup(() => observer.disconnect());
    });
    inject(DestroyRef).onDestroy(() => this.menu.close());
  }

  protected onCategoryLinkEntered(title: HTMLElement, category: MenuCategory): void {
    this.categoryLinkStroke.set({
      left: title.offsetLeft,
      top: title.offsetTop + title.offsetHeight,
      width: title.offsetWidth,
    });
    this.menu.onCategoryLinkEntered(category);
  }

  /** For keyboard users: moves the focus into the panel. */
  protected openPanel(title: HTMLElement, category: MenuCategory): void {
    this.onCategoryLinkEntered(title, category);
    afterNextRender(() => this.panel()?.nativeElement.querySelector('a')?.focus(), {
      injector: this.injector,
    });
  }

  private findPlace(): void {
    const list = this.host.querySelector('ul');
    if (!list) return;
    for (const place of PLACES) {
      this.host.className = place;
      const [first, last] = [list.firstElementChild, list.lastElementChild].map((title) =>
        title?.getBoundingClientRect(),
      );
      const width = (last?.right ?? 0) - (first?.left ?? 0);
      // Large letters would need three lines.
      const isTooHigh = [...list.querySelectorAll('a')].some(
        ({ scrollHeight, clientHeight }) => scrollHeight > clientHeight + 1,
      );
      if (width <= list.clientWidth + 1 && !isTooHigh) return;
    }
  }
}
