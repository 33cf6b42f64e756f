/*
 * Renders a partner category with the behaviour of DefaultCategoryComponent and adds one helper,
 * which turns a list card into class names so that the stylesheet can address a single list.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TrackingDirective } from '@core/consent/tracking.directive';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultCategoryComponent, type ListCard } from '@core/partners/lists/category.component';
import { IconComponent } from '@core/screens/icon.component';
import { titleSlug } from '@core/texts/text';
import { MakeAWishStoreLocatorComponent } from '../../../shared/account/make-a-wish-store-locator/make-a-wish-store-locator.component';
import { CategoryBannerComponent } from '../../../shared/partner/category-banner/category-banner.component';
import { PictureComponent } from '../../../shared/picture/picture.component';
import { FailedComponent } from '../../../shared/states/failed.component';

/**
 * The template is a separate file and reaches only what is listed in imports plus the members of
 * the class and its base.
 */
@Component({
  selector: 'app-category',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    CategoryBannerComponent,
    FailedComponent,
    IconComponent,
    MakeAWishStoreLocatorComponent,
    PictureComponent,
    PageLinkDirective,
    TextDirective,
    TrackingDirective,
    TranslatePipe,
  ],
  templateUrl: './category.component.html',
  styleUrl: './category.component.scss',
})
export class CategoryComponent extends DefaultCategoryComponent {
  /** Class names for the styles of a programme */
  protected hooks({ list: { id, title } }: ListCard): string {
    // Gives a general class, one by id and one by title. A list with id 7 gets `partners_list
    // partners_list_7` and then `partners_list_` plus its slug. Renaming a list changes the last
    // class, so lasting styles are better tied to the id.
    return `partners_list partners_list_${id} partners_list_${titleSlug(title)}`;
  }
}
