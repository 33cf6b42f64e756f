import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, first, merge } from 'rxjs';
import { RouterHistoryService } from '../../native/router-history.service';
import { IconComponent } from '../icon.component';
import type { CustomPagination, PageSelection } from './pagination.model';
import { focusTurnedList } from './turned-list';

/**
 * Pagination with the page in the URL (`?page=3`), for reload and Back. The host shows the page
 * that `pageSelected` emits.
 */
@Component({
  selector: 'core-pagination',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, TranslatePipe],
  templateUrl: './pagination.component.html',
  styles: `
    nav {
      display: flex;
      justify-content: center;
    }
  `,
})
export class DefaultPaginationComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly history = inject(RouterHistoryService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);

  readonly pagination = input<CustomPagination | null>();

  readonly pageSelected = output<PageSelection>();

  /** Null until records have loaded. */
  protected readonly currentPage = signal<number | null>(null);
  protected readonly lastPage = computed(() => {
    const { nbElementsTotal, nbElementsPage } = this.pagination() ?? {};
    return nbElementsTotal && nbElementsPage ? Math.ceil(nbElementsTotal / nbElementsPage) : 0;
  });

  /** The first, the last and the pages around the current one; `null` stands for a gap. */
  protected readonly entries = computed(() =>
    pageNumbers(this.currentPage() ?? 1, this.lastPage()),
  );

  constructor() {
    focusTurnedList(this.currentPage);
    const navigationEnds$ = this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
    );
    merge(toObservable(this.pagination), navigationEnds$)
      .pipe(
        filter(() => !!this.pagination()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.setCurrentPageFromUrl());

    this.destroyRef.onDestroy(() => {
      // Removes `page` from the next page's URL, to which links may have carried it. On the way back,
      // it belongs to that page.
      navigationEnds$.pipe(first()).subscribe(({ urlAfterRedirects }) => {
        const isBack = this.router.currentNavigation()?.trigger === 'popstate';
        if (isBack || this.history.isGoingBack) return;
        const address = this.router.parseUrl(urlAfterRedirects);
        if (!('page' in address.queryParams)) return;
        delete address.queryParams['page'];
        void this.router.navigateByUrl(address, { replaceUrl: true });
      });
    });
  }

  protected goToPreviousPage(): void {
    this.onPageSelected((this.currentPage() ?? 1) - 1);
  }

  protected goToNextPage(): void {
    this.onPageSelected((this.currentPage() ?? 1) + 1);
  }

  protected async onPageSelected(page: number): Promise<void> {
    const before = this.currentPage();
    if (page === before) return;
    this.currentPage.set(page);
    // The first page number in the URL is no step of its own.
    const isFirst = before === null;
    await this.router.navigate([], {
      relativeTo: this.route,
      queryParams: { page },
      replaceUrl: isFirst,
    });
    if (this.destroyRef.destroyed) return;
    const { nbElementsPage = 1 } = this.pagination() ?? {};
    this.pageSelected.emit({ offset: page - 1, nbElementsPage });
    // Back links lead out of the list, not through its pages.
    if (!isFirst) this.history.deletePreviousUrl();
  }

  private setCurrentPageFromUrl(): void {
    const page = Number(this.route.snapshot.queryParamMap.get('page'));
    const lastPage = Math.max(this.lastPage(), 1);
    void this.onPageSelected(Number.isInteger(page) ? Math.max(1, Math.min(page, lastPage)) : 1);
  }
}

function pageNumbers(current: number, last: number): (number | null)[] {
  const range = (from: number, to: number) =>
    Array.from({ length: Math.max(0, to - from + 1) }, (_, index) => from + index);
  if (last <= 7) return range(1, Math.max(last, 1));
  if (current <= 4) return [...range(1, 5), null, last];
  if (current >= last - 3) return [1, null, ...range(last - 4, last)];
  return [1, null, ...range(current - 1, current + 1), null, last];
}
