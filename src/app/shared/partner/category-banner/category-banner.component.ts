/*
 * Turns the inherited `category` into class names and a background picture. The template draws
 * nothing without a category.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { DefaultBannerComponent } from '@core/content/banner.component';
import { titleSlug } from '@core/texts/text';

/** The picture of a category with its title. Hidden on phones. */
@Component({
  selector: 'app-category-banner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (category(); as category) {
      <div [class]="hooks()" [style.background-image]="picture()">
        <div class="words">
          <h2>{{ category.title }}</h2>
          <p>{{ category.subtitle }}</p>
        </div>
      </div>
    }
  `,
  styleUrl: './category-banner.component.scss',
})
export class CategoryBannerComponent extends DefaultBannerComponent {
  /** Class names for the styles of a programme */
  protected readonly hooks = computed(() => {
    const { id, title = '', banner } = this.category() ?? {};
    // `||` rather than `??`: an empty class name also falls back to the default.
    const style = banner?.css_class || 'bgStyleDefault';
    return `category_banner_wrapper category_${id} category_${titleSlug(title)} ${style}`;
  });

  protected readonly picture = computed(() => {
    const address = this.category()?.picture?.banner;
    // JSON.stringify puts the address in quotes and escapes quotes within it, so a space or a
    // bracket cannot end the `url(…)` early. Null leaves the style unset.
    return address ? `url(${JSON.stringify(address)})` : null;
  });
}
