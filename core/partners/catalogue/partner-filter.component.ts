/*
 * Holds the choices of the catalogue filter and turns them into router navigations. Linked signals
 * copy the inputs, and the handlers change only these copies; a copy holds until its input gets a
 * new value, which replaces it. The handlers for a single choice end in `choose()`, which either
 * navigates through `applyFilters()` or, in the dialog, only notes that something changed.
 * `toggle()` hands the current copies to the dialog as its starting point.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { first, map } from 'rxjs';
import { TemplateService } from '../../screens/template.service';
import { isMonoSelectionCategory, type Category, type PartnersList } from '../category.model';
import { CategoryService } from '../category.service';
import { SearchService, type CatalogCount } from '../search.service';
import { ACCESS_TYPES, stripParentCodes, withCode, withoutCode } from './access-types';
import { catalogAddress, selectedTagIds, type TagFilter } from './catalog-address';

/** Id of the dialog's title */
const FILTER_TITLE = 'partner-filter-title';

/**
 * The fields have the names of the component's inputs, so the dialog can start from the choices of
 * the filter that opened it.
 */
export interface PartnerFilterDialogData {
  selectedCategory: Category | null;
  selectedPartnersList: PartnersList | null;
  appliedFilters: readonly string[];
  tagsFilters: readonly TagFilter[];
}

/**
 * Filters the catalogue by category, list, access types and tags. Beside the results each change
 * navigates at once; in the dialog the changes wait for "apply".
 */
@Component({
  selector: 'core-partner-filter',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPartnerFilterComponent {
  private readonly router = inject(Router);
  private readonly searches = inject(SearchService);
  private readonly templates = inject(TemplateService);

  readonly selectedCategory = input<Category | null>(null);
  readonly selectedPartnersList = input<PartnersList | null>(null);
  readonly appliedFilters = input<readonly string[]>([]);
  readonly tagsFilters = input<readonly TagFilter[]>([]);
  /** True in the dialog */
  readonly isOpened = input(false);

  /** The dialog should close. */
  readonly closed = output();

  // Own copies: they change at once, the inputs after the navigation.
  protected readonly category = linkedSignal(this.selectedCategory);
  protected readonly partnersList = linkedSignal(this.selectedPartnersList);
  protected readonly codes = linkedSignal(this.appliedFilters);
  protected readonly tags = linkedSignal(this.tagsFilters);

  /**
   * Set by the first choice in the dialog. Nothing here sets it back, so it stays true even if a
   * later choice undoes the first.
   */
  protected readonly wereFiltersUpdated = signal(false);

  /**
   * Takes the first list that is not empty, because `categories$` starts out empty, and then stops
   * listening. The signal is undefined until then. Categories without a title are left out.
   */
  protected readonly categories = toSignal(
    inject(CategoryService).categories$.pipe(
      first((categories) => categories.length > 0),
      map((categories) => categories.filter(({ title }) => title)),
    ),
  );
  protected readonly accessTypes = ACCESS_TYPES;
  /** Null until `getCatalogCount()` */
  protected readonly counts = signal<CatalogCount | null>(null);

  /** Without tags */
  protected readonly appliedFilterCount = computed(() => {
    // A category with two lists, one of them selected, and two codes give 1 + 1 + 2 = 4. A
    // category with a single list adds 0 and its list 1, so one click does not count twice.
    const category = this.category();
    return (
      Number(!!category && !isMonoSelectionCategory(category)) +
      Number(!!this.partnersList()) +
      this.codes().length
    );
  });
  protected readonly allFilterCount = computed(
    () => this.appliedFilterCount() + selectedTagIds(this.tags()).length,
  );
  protected readonly isResetCtaDisplayed = computed(() => this.appliedFilterCount() >= 3);

  /**
   * An element id must be unique in the page, so only the dialog gets one, the same that
   * `toggle()` passes as `ariaLabelledBy`.
   */
  protected readonly titleId = computed(() => (this.isOpened() ? FILTER_TITLE : null));
  /**
   * A template can only call members of its component, hence a field for the imported function.
   */
  protected readonly stripParentCodes = stripParentCodes;

  /** Toggles the category. If it has a single list, that is selected too. */
  protected onSelectCategory(category: Category): void {
    // Compared by id, so another object for the same category still deselects it.
    const selected = this.category()?.id === category.id ? null : category;
    this.category.set(selected);
    // Also null for a deselected category or one with several lists, so a list never stays
    // selected after its category has changed.
    const list = isMonoSelectionCategory(selected) ? selected?.partners_list?.[0] : null;
    this.partnersList.set(list ?? null);
    this.choose();
  }

  protected onSelectPartnersList(list: PartnersList): void {
    this.partnersList.set(this.partnersList()?.id === list.id ? null : list);
    this.choose();
  }

  protected onSetFilter(selected: boolean, code: string): void {
    this.codes.update((codes) => (selected ? withCode : withoutCode)(codes, code));
    this.choose();
  }

  protected onSelectTag({ id }: TagFilter): void {
    // Builds a new array and a new object for the changed tag, because the copy shares its objects
    // with the `tagsFilters` input.
    this.tags.update((tags) =>
      tags.map((tag) => (tag.id === id ? { ...tag, selected: !tag.selected } : tag)),
    );
    this.choose();
  }

  /** Opens the dialog, or closes it without applying the changes. */
  protected toggle(): void {
    if (this.isOpened()) {
      this.closed.emit();
      return;
    }
    // Passes the copies, not the inputs: the latest choice may not have reached the inputs yet.
    const data: PartnerFilterDialogData = {
      selectedCategory: this.category(),
      selectedPartnersList: this.partnersList(),
      appliedFilters: this.codes(),
      tagsFilters: this.tags(),
    };
    this.templates.openModal('partnerFilter', {
      ariaLabelledBy: FILTER_TITLE,
      panelClass: 'filter_modal',
      height: '100vh',
      width: '100vw',
      data,
    });
  }

  /**
   * Navigates with the current copies and starts again at the first page: index 0 becomes page 1
   * in the address. In the dialog it emits `closed` without waiting for the navigation to end.
   */
  protected applyFilters(source: string | null = null): void {
    const { path, queryParams } = catalogAddress(
      {
        category: this.category(),
        partnersList: this.partnersList(),
        filters: this.codes(),
        tags: this.tags(),
      },
      0,
      source,
    );
    void this.router.navigate(path, { queryParams });
    if (this.isOpened()) this.closed.emit();
  }

  /** Keeps the tags. */
  protected resetFilters(): void {
    // Changes the three copies first and navigates once. As this bypasses `choose()`, it takes
    // effect at once in the dialog too and closes it.
    this.category.set(null);
    this.partnersList.set(null);
    this.codes.set([]);
    this.applyFilters();
  }

  /**
   * Drops the category and its list but keeps the codes and tags.
   */
  protected onSelectCatalogRoot(): void {
    this.category.set(null);
    this.partnersList.set(null);
    this.applyFilters('backToRootCta');
  }

  /** For clients that show the number of partners per filter. Errors are ignored. */
  protected getCatalogCount(): void {
    // After an error `counts` keeps its last value.
    this.searches.catalogCount(ACCESS_TYPES.map(({ code }) => code)).subscribe({
      next: (counts) => this.counts.set(counts),
      error: () => undefined,
    });
  }

  /**
   * Call it after the copies have changed, because `applyFilters()` reads them.
   */
  private choose(): void {
    if (this.isOpened()) this.wereFiltersUpdated.set(true);
    else this.applyFilters();
  }
}
