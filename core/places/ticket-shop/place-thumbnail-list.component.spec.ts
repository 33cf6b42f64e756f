/*
 * Checks how `DefaultPlaceThumbnailListComponent` divides places into pages and which page it
 * opens. The places come from a signal that the tests replace, and the inputs reach the component
 * only after `whenStable`. Page turns act on signals directly, so they can be read back at once.
 */
import { ChangeDetectionStrategy, Component, inputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DefaultPlaceThumbnailListComponent } from './place-thumbnail-list.component';

@Component({
  selector: 'app-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class ListComponent extends DefaultPlaceThumbnailListComponent {
  readonly turn = { next: () => this.nextVensaPlaces(), back: () => this.previousVensaPlaces() };
  /**
   * Gives the current page, the last page and the visible ids; the first two are undefined when
   * there is only one page.
   */
  readonly shown = () => [
    this.paging()?.currentPage,
    this.paging()?.lastPage,
    this.placesPagedList().map(({ id }) => Number(id)),
  ];
}

const places = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ id: `${index + 1}`, name: '', type: 'PARC' }));

describe('DefaultPlaceThumbnailListComponent', () => {
  async function open(given: () => ReturnType<typeof places> | null, offset = 0) {
    // Stays the same object for the whole test, since a new one on each read would count as a
    // changed input.
    const pagination = { offset, limit: 10 };
    const fixture = TestBed.createComponent(ListComponent, {
      bindings: [inputBinding('places', given), inputBinding('pagination', () => pagination)],
    });
    await fixture.whenStable();
    return { fixture, list: fixture.componentInstance };
  }

  // With 15 places, offset 10 gives page 10 / 10 + 1 = 2. Offset 30 would give page 4, which is
  // cut down to the last page, 2.
  it.each([
    [10, 2],
    [30, 2],
  ])('opens at offset %i, on page %i', async (offset, page) => {
    const given = signal<ReturnType<typeof places> | null>(null);
    const { fixture, list } = await open(given, offset);
    given.set(places(15));
    await fixture.whenStable();
    expect(list.shown().slice(0, 2)).toEqual([page, 2]);
    // A list was already shown, so the offset no longer counts and 25 places open at page 1 of 3.
    given.set(places(25));
    await fixture.whenStable();
    expect(list.shown().slice(0, 2)).toEqual([1, 3]);
  });

  it('changes pages, and starts at page 1 for other places', async () => {
    const given = signal(places(15));
    const { fixture, list } = await open(given);
    expect(list.shown()).toEqual([1, 2, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]]);
    list.turn.next();
    expect(list.shown()).toEqual([2, 2, [11, 12, 13, 14, 15]]);
    list.turn.back();
    list.turn.next();

    given.set(places(3));
    await fixture.whenStable();
    // Three places fit on one page, so `paging` is null and the slice runs to the end of the list.
    expect(list.shown()).toEqual([undefined, undefined, [1, 2, 3]]);
    given.set([]);
    await fixture.whenStable();
    expect(list.shown()[2]).toEqual([]);
  });
});
