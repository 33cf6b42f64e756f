import { inject, Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { first, map } from 'rxjs';
import { CategoryService } from '../partners/category.service';
import { ResponsiveService } from '../device/responsive.service';
import { toMenuCategory, type MenuCategory } from './menu-category';
import { MenuService } from './menu.service';

/** In this time the pointer gets from a title to the panel below it. */
const CROSSING_TIME = 50;

/** The programme's categories in the header, and which of them shows its lists. */
@Injectable({ providedIn: 'root' })
export class CategoryMenuService {
  private readonly menus = inject(MenuService);
  private readonly responsive = inject(ResponsiveService);

  readonly categories = toSignal(
    inject(CategoryService).categories$.pipe(
      first((categories) => categories.length > 0),
      map((categories) => categories.map(toMenuCategory)),
    ),
    { initialValue: [] },
  );

  readonly hoveredCategory = signal<MenuCategory | null>(null);
  /** The lists of that category are shown. A click hides them, while the pointer rests on the title. */
  readonly isOpened = this.menus.isOpened('categories');

  private closing?: ReturnType<typeof setTimeout>;

  onCategoryLinkEntered(category: MenuCategory): void {
    clearTimeout(this.closing);
    this.hoveredCategory.set(category);
    this.menus.openMenu('categories');
  }

  onCategoryLinkLeft(): void {
    clearTimeout(this.closing);
    this.closing = setTimeout(() => this.close(), CROSSING_TIME);
  }

  onCategoryMenuEntered(): void {
    clearTimeout(this.closing);
  }

  /** A finger does not rest anywhere: on touch devices the lists stay until something is chosen. */
  onCategoryMenuLeft(): void {
    if (!this.responsive.isMobile() && !this.responsive.isTablet()) this.onCategoryLinkLeft();
  }

  onItemClicked(): void {
    this.menus.closeMenu('categories');
  }

  close(): void {
    clearTimeout(this.closing);
    this.menus.closeMenu('categories');
    this.hoveredCategory.set(null);
  }
}
