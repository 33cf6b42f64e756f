import { BrowserPlatformLocation, type LocationChangeListener } from '@angular/common';
import { inject, Injectable, Injector } from '@angular/core';
import { RouterHistoryService } from './router-history.service';

/**
 * The browser's location, as Angular sees it. Back closes what lies over the page, such as a dialog, and stays on the
 * page. Listeners of the window would be too late for this: the router's own is the first.
 */
@Injectable({ providedIn: 'root' })
export class PageLocation extends BrowserPlatformLocation {
  /** Injects the history lazily: it depends on this service. */
  private readonly injector = inject(Injector);
  /** The functions that close what is open; the top one is the last. */
  private layers: readonly (() => void)[] = [];
  private isReturning = false;

  /** Back calls `close`. The returned function ends this: call it when the layer closes in any way. */
  closeOnBack(close: () => void): () => void {
    this.layers = [...this.layers, close];
    return () => (this.layers = this.layers.filter((layer) => layer !== close));
  }

  override onPopState(listener: LocationChangeListener): VoidFunction {
    return super.onPopState((change) => {
      const event = change as PopStateEvent;
      if (this.staysOnPage(event)) event.stopImmediatePropagation();
      else listener(event);
    });
  }

  private staysOnPage({ state }: PopStateEvent): boolean {
    const steps = this.injector.get(RouterHistoryService).stepsTo(state);
    const hasReturned = this.isReturning && steps === 0;
    this.isReturning = false;
    if (hasReturned) return true;
    const close = this.layers.at(-1);
    if (!close) return false;
    if (steps < 0) {
      close();
      this.isReturning = true;
      this.forward();
      return true;
    }
    this.layers.forEach((closeLayer) => closeLayer());
    return false;
  }
}
