import { inject, Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { first, map } from 'rxjs';
import { CategoryService } from '../partners/category.service';
import { ResponsiveService } from '../device/responsive.service';
import { toMenuCategory, type MenuCategory } from './menu-category';
import { MenuService } from './menu.service';

/** Time for the pointer to cross the gap between a title and its panel. */
const CROSSING_TIME = 50;

/** Categories of the header, and which one has its panel open. */
@Injectable({ providedIn: 'root' })
export class CategoryMenuService {
  private readonly menus = inject(MenuService);
  private readonly responsive = inject(ResponsiveService);

  readonly categories = toSignal(
    inject(CategoryService).categories$.pipe(
      first((categories) => categories.length > 0),
      map((categories) => categories.filter(({ title }) => title).map(toMenuCategory)),
    ),
    { initialValue: [] },
  );

  readonly hoveredCategory = signal<MenuCategory | null>(null);
  /** A click closes the panel while the pointer is still on the title. */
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

  /** Touch devices have no hover: the panel stays open until a choice is made. */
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
