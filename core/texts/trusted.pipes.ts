import { inject, Pipe, SecurityContext, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml, type SafeResourceUrl } from '@angular/platform-browser';

/** Hosts allowed in an iframe. */
const VIDEO_HOSTS = ['www.youtube.com', 'www.youtube-nocookie.com', 'player.vimeo.com'];

/** Sanitizes markup of the programme. */
@Pipe({ name: 'sanitizeHtml' })
export class SanitizeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(markup: string): SafeHtml {
    const clean = this.sanitizer.sanitize(SecurityContext.HTML, markup) ?? '';
    return this.sanitizer.bypassSecurityTrustHtml(clean);
  }
}

/** Passes addresses of `VIDEO_HOSTS`; any other gives an empty frame. */
@Pipe({ name: 'sanitizeResourceUrl' })
export class SanitizeResourceUrlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(address: string): SafeResourceUrl {
    const url = URL.canParse(address) ? new URL(address) : null;
    const known = url?.protocol === 'https:' && VIDEO_HOSTS.includes(url.host);
    return this.sanitizer.bypassSecurityTrustResourceUrl(known ? url.href : 'about:blank');
  }
}

/** Passes http and https addresses; null for any other. */
@Pipe({ name: 'sanitizeUrl' })
export class SanitizeUrlPipe implements PipeTransform {
  transform(address: string): string | null {
    return /^https?:\/\//i.test(address) ? address : null;
  }
}
