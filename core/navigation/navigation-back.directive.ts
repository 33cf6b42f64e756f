import { Location } from '@angular/common';
import { Directive, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NativeShellService } from '../native/native-shell.service';
import { RouterHistoryService } from './router-history.service';

/**
 * Makes a control lead back to the page before: along the site's own trail in the phone shell, by the
 * browser's history elsewhere.
 */
@Directive({ selector: '[coreNavigationBack]', host: { '(click)': 'goBack()' } })
export class NavigationBackDirective {
  private readonly location = inject(Location);
  private readonly router = inject(Router);
  private readonly history = inject(RouterHistoryService);
  private readonly shell = inject(NativeShellService);

  private isLeaving = false;

  protected async goBack(): Promise<void> {
    const trail = this.history.previousUrl$.value;
    const previous = trail.at(-1);
    if (!this.shell.isNativeApp() || previous === undefined) {
      this.location.back();
      return;
    }
    // A second tap while the page is on its way means the same step.
    if (this.isLeaving) return;
    this.isLeaving = true;
    try {
      await this.router.navigateByUrl(previous);
    } finally {
      this.isLeaving = false;
      // Refused, or gone: the next tap leads one page further back.
      if (this.router.url !== previous) this.history.previousUrl$.next(trail.slice(0, -1));
    }
  }
}

@Directive({ selector: '[coreNavigationForward]', host: { '(click)': 'goForward()' } })
export class NavigationForwardDirective {
  private readonly location = inject(Location);

  protected goForward(): void {
    this.location.forward();
  }
}
