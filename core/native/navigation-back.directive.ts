import { DOCUMENT, Location } from '@angular/common';
import { Directive, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NativeShellService } from './native-shell.service';
import { RouterHistoryService } from './router-history.service';

/** What newer browsers know about the history of a tab, besides `history`. Only entries of this site are listed. */
interface NewerWindow {
  navigation?: { canGoBack: boolean; entries: () => readonly unknown[] };
}

/** Goes back: by `RouterHistoryService` in the phone shell, by the browser history elsewhere. Never does nothing. */
@Directive({ selector: '[coreNavigationBack]', host: { '(click)': 'goBack()' } })
export class NavigationBackDirective {
  private readonly document = inject(DOCUMENT);
  private readonly location = inject(Location);
  private readonly history = inject(RouterHistoryService);
  private readonly router = inject(Router);
  private readonly shell = inject(NativeShellService);

  protected async goBack(): Promise<void> {
    if (this.shell.isNativeApp() && (await this.history.goBack())) return;
    if (this.isFirstPage()) this.leaveFirstPage();
    else this.location.back();
  }

  private isFirstPage(): boolean {
    const { history, navigation } = this.document.defaultView as Window & NewerWindow;
    if (history.length === 1) return true;
    return !!navigation && !navigation.canGoBack && navigation.entries().length === history.length;
  }

  /** The site has opened this tab beside the page to return to. Browsers may refuse to close it. */
  private leaveFirstPage(): void {
    const { defaultView, location, referrer } = this.document;
    if (referrer.startsWith(`${location.origin}/`)) defaultView?.close();
    if (!defaultView?.closed) void this.router.navigateByUrl('/');
  }
}

@Directive({ selector: '[coreNavigationForward]', host: { '(click)': 'goForward()' } })
export class NavigationForwardDirective {
  private readonly location = inject(Location);

  protected goForward(): void {
    this.location.forward();
  }
}
