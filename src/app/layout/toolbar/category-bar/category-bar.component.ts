import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { TrackingDirective } from '@core/consent/tracking.directive';
import { TextDirective } from '@core/editors/text.directive';
import { CategoryMenuService } from '@core/header/category-menu.service';
import { catalogQuery, type MenuCategory } from '@core/header/menu-category';
import { MenuToggleDirective } from '@core/header/menu-toggle.directive';
import { IconComponent } from '@core/screens/icon.component';

/** More titles than these stand in a row of their own. */
const BESIDE_LOGO = 7;

/** The categories side by side, and a panel with the lists of the one under the pointer. */
@Component({
  selector: 'app-category-bar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.own-row]': 'hasOwnRow()' },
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
  private readonly injector = inject(Injector);
  private readonly panel = viewChild<ElementRef<HTMLElement>>('panel');

  protected readonly menu = inject(CategoryMenuService);
  protected readonly catalogQuery = catalogQuery;

  protected readonly hasOwnRow = computed(() => this.menu.categories().length > BESIDE_LOGO);

  /** The line under the titles glides to the one in use. */
  protected readonly categoryLinkStroke = signal({ left: 0, width: 0 });

  constructor() {
    inject(DestroyRef).onDestroy(() => this.menu.close());
  }

  protected onCategoryLinkEntered(title: HTMLElement, category: MenuCategory): void {
    this.categoryLinkStroke.set({ left: title.offsetLeft, width: title.offsetWidth });
    this.menu.onCategoryLinkEntered(category);
  }

  /** For those without a pointer: the focus goes where the panel begins. */
  protected openPanel(title: HTMLElement, category: MenuCategory): void {
    this.onCategoryLinkEntered(title, category);
    afterNextRender(() => this.panel()?.nativeElement.querySelector('a')?.focus(), {
      injector: this.injector,
    });
  }
}
