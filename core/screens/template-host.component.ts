/*
 * Takes the key and the loaded screen from the route's data and shows them, then fetches the key's
 * screen again whenever the registry changes. Both paths end in `show`, which updates the body
 * class, the current key, the outlet and the tracking. The key is read once, so an instance keeps
 * it until it is destroyed.
 */
import { DOCUMENT, NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { skip, switchMap } from 'rxjs';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';
import { addClassToBodyFromRouterKey } from './route-class';
import { TemplateService, type Screen } from './template.service';

/** Shows the screen of the route's template key, and reports the page view. */
@Component({
  selector: 'core-template-host',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgComponentOutlet],
  template: `<ng-container *ngComponentOutlet="screen()" />`,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class TemplateHostComponent {
  private readonly document = inject(DOCUMENT);
  private readonly registry = inject(TemplateService);
  private readonly router = inject(Router);
  private readonly store = inject(Store);

  protected readonly screen = signal<Screen | null>(null);

  constructor() {
    const { key, screen } = inject(ActivatedRoute).snapshot.data as {
      key: string;
      screen: Screen | null;
    };
    this.show(key, screen);
    // The registry replays its current value on subscription, which would load and track the first
    // screen twice. `switchMap` drops a fetch that is still running when the registry changes
    // again. `takeUntilDestroyed` without an argument needs the constructor's injection context.
    this.registry.templates$
      .pipe(
        // The route has already loaded the current screen.
        skip(1),
        switchMap(() => this.registry.fetchScreen(key)),
        takeUntilDestroyed(),
      )
      .subscribe((other) => this.show(key, other));
  }

  private show(key: string, screen: Screen | null): void {
    addClassToBodyFromRouterKey(this.document.body, key);
    // Without a screen, the outlet and the current key stay as they were and no page view is sent.
    // The body class above is already set.
    if (!screen) return;
    // Subscribers learn the new key before the outlet renders the screen, which may ask for it.
    this.registry.currentTemplateKey$.next(key);
    this.screen.set(screen);
    this.store.dispatch(SendTrack({ tagId: TrackingTags.Nav_12, kValue: this.trackingValue(key) }));
  }

  /** All static pages share one key: their URLs distinguish them. */
  private trackingValue(key: string): string {
    const { url } = this.router;
    // `/fr/faq?from=footer` gives `faq?from=footer`. An empty URL falls back to the key.
    return key === 'page' && url ? url.slice(url.lastIndexOf('/') + 1) : key;
  }
}
