import { computed, Directive, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { OpenPagesService } from './open-pages.service';

/** Router link that is hidden while the programme has closed its page. */
@Directive({ selector: '[routerLink]', host: { '[hidden]': 'isClosed()' } })
export class PageLinkDirective extends RouterLink {
  private readonly pages = inject(OpenPagesService);

  protected readonly isClosed = computed(() => {
    const address = this.reactiveHref();
    return !!address && !this.pages.isOpen(address);
  });
}
