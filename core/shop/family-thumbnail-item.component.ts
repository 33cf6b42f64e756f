import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { isPast, parseISO } from 'date-fns';
import { injectShopLink } from './shop-link';
import type { Family } from './shop.model';

/** A family of products, which leads into it for as long as it is on sale. */
@Component({
  selector: 'core-family-thumbnail-item',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultFamilyThumbnailItemComponent {
  private readonly linkTo = injectShopLink();

  readonly family = input.required<Family>();
  /** Its picture waits. */
  readonly isLoading = input(false);

  protected readonly isExpired = computed(() => {
    const end = this.family().expire_at;
    return !!end && isPast(parseISO(end));
  });
  protected readonly routerLinkParameters = computed(() =>
    this.isExpired() ? null : this.linkTo('family', this.family()),
  );
}
