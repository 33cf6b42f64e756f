import { inject, Pipe, SecurityContext, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml, type SafeResourceUrl } from '@angular/platform-browser';

/** The only sites whose pages may stand in a frame. */
const VIDEO_HOSTS = ['www.youtube.com', 'www.youtube-nocookie.com', 'player.vimeo.com'];

/** Markup of the programme, cleaned once: what could run or redirect is gone. */
@Pipe({ name: 'sanitizeHtml' })
export class SanitizeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(markup: string): SafeHtml {
    const clean = this.sanitizer.sanitize(SecurityContext.HTML, markup) ?? '';
    return this.sanitizer.bypassSecurityTrustHtml(clean);
  }
}

/** The address of a video's own player, or an empty frame for any other address. */
@Pipe({ name: 'sanitizeResourceUrl' })
export class SanitizeResourceUrlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(address: string): SafeResourceUrl {
    const url = URL.canParse(address) ? new URL(address) : null;
    const known = url?.protocol === 'https:' && VIDEO_HOSTS.includes(url.host);
    return this.sanitizer.bypassSecurityTrustResourceUrl(known ? url.href : 'about:blank');
  }
}

/** A web address as it is, nothing in the place of any other. */
@Pipe({ name: 'sanitizeUrl' })
export class SanitizeUrlPipe implements PipeTransform {
  transform(address: string): string | null {
    return /^https?:\/\//i.test(address) ? address : null;
  }
}
