import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { Store } from '@ngrx/store';
import { catchError, distinctUntilChanged, map, of, skip, switchMap, timer } from 'rxjs';
import { opensNewTab } from '../addresses/text-link';
import { TrackingTags } from '../events/tracking.model';
import { TrackingService } from '../consent/tracking.service';
import { SearchService, type PartnerAutocomplete } from '../partners/search.service';
import { selectPreview } from '../session/user.selectors';
import { slugify } from '../texts/text';
import { MenuService } from './menu.service';

const MENU = 'searchbar';
const TYPING_PAUSE = 200;
const LIMIT = 5;

interface Found {
  id: number;
  text: string;
  place?: string;
  path: readonly (string | number)[];
}

/** Suggestions of one kind. */
export interface FoundGroup {
  title: string;
  items: readonly Found[];
  /** Each item links to a partner page. */
  arePartners: boolean;
}

function groupsOf({ suggestions, hubs, partners }: PartnerAutocomplete): FoundGroup[] {
  const partner = ({ id, name, slug, zipcode, city }: (typeof partners.results)[number]) => ({
    id,
    text: name,
    place: [zipcode, city].filter(Boolean).join(' '),
    path: ['/partner-detail', slug],
  });
  return [
    {
      title: 'ZELBO.toolbar.search.suggestions',
      items: suggestions.map(({ id, value }) => ({
        id,
        text: value,
        path: ['/partner-suggestion', id, slugify(value) || '-'],
      })),
      arePartners: false,
    },
    { title: 'ZELBO.toolbar.search.hubs', items: hubs.results.map(partner), arePartners: true },
    {
      title: 'ZELBO.toolbar.search.partners',
      items: partners.results.map(partner),
      arePartners: true,
    },
  ].filter(({ items }) => items.length);
}

/** Partner search with suggestions while typing. */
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
  private readonly preview = inject(Store).selectSignal(selectPreview);

  readonly searchBarActivated = output<boolean>();

  protected readonly isOpened = this.menus.isOpened(MENU);

  protected readonly keywords = signal('');
  /** Null without keywords or without an answer. */
  private readonly found = toSignal(
    toObservable(this.keywords).pipe(
      map((text) => (this.preview() ? '' : text.trim())),
      distinctUntilChanged(),
      switchMap((text) =>
        text
          ? timer(TYPING_PAUSE).pipe(
              switchMap(() => this.search.autocomplete(text, { limit: LIMIT })),
              map(groupsOf),
              catchError(() => of(null)),
            )
          : of(null),
      ),
    ),
    { initialValue: null },
  );

  protected readonly groups = computed(() => this.found() ?? []);
  protected readonly count = computed(() =>
    this.groups().reduce((count, { items }) => count + items.length, 0),
  );
  protected readonly isNothingFound = computed(() => this.found()?.length === 0);

  constructor() {
    this.menus
      .getMenuState(MENU)
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe((opened) => {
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

  /** The partner page reports this origin to the tracker. */
  protected choose({ arePartners }: FoundGroup, event: MouseEvent): void {
    if (opensNewTab(event)) return;
    if (arePartners) this.tracking.trackingValues[TrackingTags.Nav_6].next({ source: 'toolbar' });
    this.close();
  }
}
