/*
 * Renders the footer from the link data of the client's sites. The programme decides between two
 * sets of columns, while the sign-in state decides how nested groups are unfolded on phones.
 * Panels on phones and groups on wide screens keep separate open states: the first in the
 * inherited `isCollapsed`, the second in the signals of the link data.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultFooterComponent } from '@core/shell/footer.component';
import type { FooterLink } from '@core/shell/footer.model';
import { IconComponent } from '@core/screens/icon.component';
import { ResponsiveService } from '@core/device/responsive.service';
import { injectSignedIn } from '@core/session/sign-in-rules';
import { ENVIRONMENT } from '@core/programme/environment';
import { footerLinkGroups, loggedOutContactLink } from './footer-links';

/** Programmes of the client's health-care company */
const bremoBeHealthCareIds = [178, 179];

/** The footer: columns of links on wide screens, collapsible panels on phones. */
@Component({
  selector: 'app-footer',
  imports: [IconComponent, NgTemplateOutlet, PageLinkDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './footer.component.html',
  styleUrl: './footer.component.scss',
})
export class FooterComponent extends DefaultFooterComponent {
  private readonly sites = inject(ENVIRONMENT).clientSites;
  /**
   * Built once per component and not inside `linkGroups`, so a change of programme does not reset
   * the groups that are open.
   */
  private readonly clientLinkGroups = footerLinkGroups(this.sites);
  private readonly signedIn = injectSignedIn();

  protected readonly size = inject(ResponsiveService).size;

  /**
   * While no programme is loaded the id falls back to 0, which is not in the list, so the standard
   * links are shown.
   */
  protected override readonly linkGroups = computed(() =>
    bremoBeHealthCareIds.includes(this.program()?.id ?? 0)
      ? this.clientLinkGroups.healthCare
      : this.clientLinkGroups.standard,
  );

  protected readonly accounts = [
    { name: 'Facebook', href: this.sites.facebook, icon: '/assets/img/picto_facebook.svg' },
    { name: 'Twitter', href: this.sites.twitter, icon: '/assets/img/picto_twitter.svg' },
    { name: 'YouTube', href: this.sites.youtube, icon: '/assets/img/picto_youtube.svg' },
    { name: 'Instagram', href: this.sites.instagram, icon: '/assets/img/picto_instagram.svg' },
  ];

  /**
   * Called through its name in the link data. It asks for `complete`, so the dialog skips the
   * short text and starts with the checkboxes.
   */
  protected override onOpenModalCookies(): void {
    this.templates.openModal('cookieConfigModal', {
      panelClass: 'cookie_modal',
      data: { mode: 'complete' },
    });
  }

  /**
   * A panel without an entry counts as false, so its first toggle stores true. The object is
   * copied, since a signal reports no change if it gets the same object back.
   */
  protected togglePanel(index: number): void {
    this.isCollapsed.update((open) => ({ ...open, [index]: !open[index] }));
  }

  /** Phones show the links of a nested group in its place. */
  protected unfolded(links: readonly FooterLink[]): readonly FooterLink[] {
    // `flatMap` accepts a single link as well as a list, so normal links pass unchanged and a
    // group can become none, one or several.
    return links.flatMap((link) => {
      if (link.type !== 'group') return link;
      // Undefined means that the sign-in state is not known yet, which differs from false. The
      // standard contact column then shows only the FAQ; a visitor gets one contact link before
      // it, a member the two sub-links.
      if (this.signedIn() === undefined) return [];
      return !this.signedIn() && link.name.includes('contact')
        ? loggedOutContactLink
        : this.unfolded(link.subLinks);
    });
  }
}
