import { DOCUMENT } from '@angular/common';
import { computed, Directive, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { safeLink } from '../../addresses/safe-link';
import { opensNewTab, pageOfClick } from '../../addresses/text-link';
import { OpenPagesService } from './open-pages.service';

/** Time for the tracking request before the page unloads. */
const LEAVING_PAUSE = 300;

/**
 * A link to an address of the programme's configuration: `<a coreLink [href]="picture.link">`. Pages of
 * this site open without a reload, others in place of the site or, with `newTab`, beside it. Hidden
 * while the programme has closed the page.
 */
@Directive({
  selector: 'a[coreLink]',
  host: {
    '[attr.href]': 'link()?.href',
    '[attr.target]': "newTab() ? '_blank' : null",
    '[attr.rel]': "newTab() ? 'noopener' : null",
    '[hidden]': 'isClosed()',
    '(click)': 'follow($event)',
  },
})
export class LinkDirective {
  private readonly pages = inject(OpenPagesService);
  private readonly router = inject(Router);
  private readonly window = inject(DOCUMENT).defaultView;

  readonly href = input.required<string | null | undefined>();
  readonly newTab = input(false);

  protected readonly link = computed(() => safeLink(this.href()));

  protected readonly isClosed = computed(() => {
    const link = this.link();
    return !!link && !link.outside && !this.pages.isOpen(link.href);
  });

  protected follow(event: MouseEvent): void {
    const link = this.link();
    if (!link || this.newTab() || opensNewTab(event)) return;
    const page = pageOfClick(event) ?? (link.outside ? null : link.href);
    event.preventDefault();
    if (page) this.router.navigateByUrl(page);
    else setTimeout(() => this.window?.location.assign(link.href), LEAVING_PAUSE);
  }
}
