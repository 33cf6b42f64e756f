/*
 * Tests the catalogue filter through a subclass that exposes its protected members and has an
 * empty template. `open()` creates it with fixed inputs, either inline or as the dialog. The
 * router's `navigate` is mocked and writes each target as one line of text into `addresses`, so a
 * test can compare a whole series of navigations at once. `closed` and `openModal` are mocks
 * shared by the tests and are emptied before each one.
 */
import { ChangeDetectionStrategy, Component, inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { TemplateService } from '../../screens/template.service';
import { startSession } from '../../session/session.testing';
import type { Category } from '../category.model';
import type { TagFilter } from './catalog-address';
import { DefaultPartnerFilterComponent } from './partner-filter.component';

/** Makes the protected members testable. */
@Component({
  selector: 'app-filter',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class FilterComponent extends DefaultPartnerFilterComponent {
  readonly count = () => this.appliedFilterCount();
  readonly canApply = () => this.wereFiltersUpdated();
  readonly pick = (category: Category) => this.onSelectCategory(category);
  readonly tick = (code: string, isOn = true) => this.onSetFilter(isOn, code);
  readonly tag = () => this.onSelectTag(this.tags()[0]);
  /**
   * Calls the method without arguments, so `applyFilters` runs with its default source, null.
   */
  readonly press = (name: 'toggle' | 'applyFilters' | 'resetFilters' | 'onSelectCatalogRoot') =>
    this[name]();
}

const lists = (...ids: number[]) => ids.map((id) => ({ id, title: `List ${id}` }));
/**
 * Two lists, so it counts as a filter of its own. `mobility` has one list, so selecting it selects
 * list 61 as well.
 */
const travel: Category = { id: 3, title: 'Travel', partners_list: lists(31, 32) };
const mobility: Category = { id: 6, title: 'Mobility', partners_list: lists(61) };

describe('DefaultPartnerFilterComponent', () => {
  const closed = vi.fn();
  const openModal = vi.fn();
  const tags: readonly TagFilter[] = [{ selected: false, id: '5', logo_url: '', title: 'Local' }];
  const codes: readonly string[] = ['offline', 'offline-card'];
  let addresses: string[];

  // The getters return the same values throughout, so no input changes after a navigation and the
  // component's own copies keep the choices of a test. The first `detectChanges()` writes the
  // inputs; before it they have their defaults.
  function open(isOpened: boolean) {
    return TestBed.createComponent(FilterComponent, {
      bindings: [
        inputBinding('isOpened', () => isOpened),
        inputBinding('selectedCategory', () => travel),
        inputBinding('selectedPartnersList', () => travel.partners_list?.[1]),
        inputBinding('appliedFilters', () => codes),
        inputBinding('tagsFilters', () => tags),
        outputBinding('closed', closed),
      ],
    });
  }

  beforeEach(() => {
    vi.clearAllMocks();
    // Providers must be set before anything is injected from TestBed, as the router is below.
    TestBed.configureTestingModule({
      providers: [{ provide: TemplateService, useValue: { openModal } }],
    });
    startSession([]);
    addresses = [];
    // The page stays where it is. An array inside the template text is joined with commas, which
    // gives `[offline,offline-card]`.
    vi.spyOn(TestBed.inject(Router), 'navigate').mockImplementation((path, extras) => {
      const { filters, tags, page, source } = extras?.queryParams ?? {};
      addresses.push(`${path.join('/')} [${filters}] [${tags}] ${page} ${source}`);
      return Promise.resolve(true);
    });
  });

  it('navigates to page 1 with each change', () => {
    const fixture = open(false);
    fixture.detectChanges();
    const filter = fixture.componentInstance;
    // 1 for the category, 1 for list 32 and 2 for the codes.
    expect(filter.count()).toBe(4);
    filter.pick(mobility);
    // The second click on the same category deselects it together with its list.
    filter.pick(mobility);
    // Takes `offline-card` away too: the third address has no codes left.
    filter.tick('offline', false);
    filter.tick('online');
    filter.tag();
    expect(addresses).toEqual([
      '/partner-catalog/category/6/selection/61 [offline,offline-card] [] 1 ',
      '/partner-catalog [offline,offline-card] [] 1 ',
      '/partner-catalog [] [] 1 ',
      '/partner-catalog [online] [] 1 ',
      '/partner-catalog [online] [5] 1 ',
    ]);
    // The inputs are not changed.
    expect([tags[0].selected, codes.length]).toEqual([false, 2]);
  });

  it('collects changes in the dialog and drops them when it closes', () => {
    const inline = open(false);
    inline.detectChanges();
    inline.componentInstance.press('toggle');
    const data = { selectedCategory: travel, appliedFilters: codes, tagsFilters: tags };
    expect(openModal).toHaveBeenCalledWith(
      'partnerFilter',
      expect.objectContaining({ data: expect.objectContaining(data) }),
    );

    const fixture = open(true);
    fixture.detectChanges();
    const dialog = fixture.componentInstance;
    expect(dialog.canApply()).toBe(false);
    dialog.pick(mobility);
    dialog.tag();
    // Mobility has a single list and counts 0, list 61 counts 1 and the codes 2. The tag is left
    // out of the count.
    expect([dialog.canApply(), dialog.count(), addresses]).toEqual([true, 3, []]);
    // Closing emits `closed` without navigating. This instance lives on with its copies, so
    // `applyFilters` below still navigates with mobility and tag 5.
    dialog.press('toggle');
    expect([closed.mock.calls.length, addresses]).toEqual([1, []]);

    dialog.press('applyFilters');
    expect(addresses).toEqual([
      '/partner-catalog/category/6/selection/61 [offline,offline-card] [5] 1 ',
    ]);
    expect(closed).toHaveBeenCalledTimes(2);
  });

  it('navigates back to all partners, with or without access types', () => {
    const fixture = open(false);
    fixture.detectChanges();
    // Keeps the codes and names a source; `resetFilters` then clears the codes as well.
    fixture.componentInstance.press('onSelectCatalogRoot');
    fixture.componentInstance.press('resetFilters');
    expect(addresses).toEqual([
      '/partner-catalog [offline,offline-card] [] 1 backToRootCta',
      '/partner-catalog [] [] 1 ',
    ]);
  });
});
