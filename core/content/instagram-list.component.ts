/*
 * Follows the programme's settings and loads the posts while the feed is turned on. Each emission
 * first updates `shouldShow`, then either requests the posts or replaces them with an empty list.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { map, of, switchMap, tap } from 'rxjs';
import { SettingsService } from '../programme/settings.service';
import { InstagramService } from './instagram.service';

/** The programme's latest posts on its social network. */
@Component({
  selector: 'core-instagram-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultInstagramListComponent {
  private readonly feed = inject(InstagramService);

  /** The programme's `instagram` value: any truthy value turns the feed on. */
  protected readonly shouldShow = signal<unknown>(false);
  protected readonly timelineMedias = signal<unknown>([]);

  constructor() {
    // `switchMap` drops a request that is still running when new settings arrive, so a late answer
    // can't bring posts back after the feed was turned off.
    inject(SettingsService)
      .getSetting()
      .pipe(
        map(({ definition }) => definition.instagram),
        tap((instagram) => this.shouldShow.set(instagram)),
        switchMap((instagram) => (instagram ? this.feed.getTimelineMedias() : of([]))),
        takeUntilDestroyed(),
      )
      .subscribe((medias) => this.timelineMedias.set(medias));
  }
}
