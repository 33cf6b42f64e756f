import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { catchError, distinctUntilChanged, map, of, skip, switchMap, timer } from 'rxjs';
import { TrackingTags } from '../consent/tracking.model';
import { TrackingService } from '../consent/tracking.service';
import { SearchService, type PartnerAutocomplete } from '../partners/search.service';
import { selectPreview } from '../session/user.selectors';
import { slugify } from '../shell/text';
import type { AppState } from '../startup/app-state';
import { MenuService } from './menu.service';

const MENU = 'searchbar';
const TYPING_PAUSE = 200;
const LIMIT = 5;

const NOTHING: PartnerAutocomplete = {
  suggestions: [],
  hubs: { results: [] },
  partners: { results: [] },
};

/** Finds partners by a word, and proposes some while it is being typed. */
@Component({
  selector: 'core-partner-search-bar',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPartnerSearchBarComponent {
  private readonly menus = inject(MenuService);
  private readonly router = inject(Router);
  private readonly search = inject(SearchService);
  private readonly tracking = inject(TrackingService);
  private readonly preview = inject<Store<AppState>>(Store).selectSignal(selectPreview);

  /** The field has opened or closed. */
  readonly searchBarActivated = output<boolean>();

  protected readonly isOpened = this.menus.isOpened(MENU);

  protected readonly keywords = signal('');
  protected readonly found = toSignal(
    toObservable(this.keywords).pipe(
      map((text) => (this.preview() ? '' : text.trim())),
      distinctUntilChanged(),
      switchMap((text) =>
        text
          ? timer(TYPING_PAUSE).pipe(
              switchMap(() => this.search.autocomplete(text, { limit: LIMIT })),
              catchError(() => of(NOTHING)),
            )
          : of(NOTHING),
      ),
    ),
    { initialValue: NOTHING },
  );

  constructor() {
    this.menus
      .getMenuState(MENU)
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(({ opened }) => {
        if (!opened) this.keywords.set('');
        this.searchBarActivated.emit(opened);
      });
    inject(DestroyRef).onDestroy(() => this.close());
  }

  protected open(): void {
    this.menus.openMenu(MENU);
  }

  protected close(): void {
    this.menus.closeMenu(MENU);
  }

  protected submit(): void {
    const keywords = this.keywords().trim();
    if (!keywords || this.preview()) return;
    this.close();
    void this.router.navigate(['/partner-search'], { queryParams: { keywords } });
  }

  protected suggestionPath({ id, value }: PartnerAutocomplete['suggestions'][number]) {
    return ['/partner-suggestion', id, slugify(value) || '-'];
  }

  /** The partner's page reports where its visitor came from. */
  protected onPartnerChosen(): void {
    this.tracking.trackingValues[TrackingTags.Nav_6].next({ source: 'toolbar' });
    this.close();
  }
}
