import { Location } from '@angular/common';
import { Directive, inject } from '@angular/core';
import { NativeShellService } from './native-shell.service';
import { RouterHistoryService } from './router-history.service';

/** Goes back: by `RouterHistoryService` in the phone shell, by the browser history elsewhere. */
@Directive({ selector: '[coreNavigationBack]', host: { '(click)': 'goBack()' } })
export class NavigationBackDirective {
  private readonly location = inject(Location);
  private readonly history = inject(RouterHistoryService);
  private readonly shell = inject(NativeShellService);

  protected async goBack(): Promise<void> {
    const hasGone = this.shell.isNativeApp() && (await this.history.goBack());
    if (!hasGone) this.location.back();
  }
}

@Directive({ selector: '[coreNavigationForward]', host: { '(click)': 'goForward()' } })
export class NavigationForwardDirective {
  private readonly location = inject(Location);

  protected goForward(): void {
    this.location.forward();
  }
}
