import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { isPast, parseISO } from 'date-fns';
import { injectShopLink } from './shop-link';
import type { Family } from './shop.model';

/** A tile of a family. It has no link once the family has expired. */
@Component({
  selector: 'core-family-thumbnail-item',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultFamilyThumbnailItemComponent {
  private readonly linkTo = injectShopLink();

  readonly family = input.required<Family>();
  /** Shows a placeholder for the picture. */
  readonly isLoading = input(false);

  protected readonly isExpired = computed(() => {
    const end = this.family().expire_at;
    return !!end && isPast(parseISO(end));
  });
  protected readonly routerLinkParameters = computed(() =>
    this.isExpired() ? null : this.linkTo('family', this.family()),
  );
}
