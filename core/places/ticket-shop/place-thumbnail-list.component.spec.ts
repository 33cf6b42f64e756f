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
  readonly shown = () => [
    this.paging()?.currentPage,
    this.paging()?.lastPage,
    this.placesPagedList().map(({ id }) => Number(id)),
  ];
}

const places = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ id: `${index + 1}`, name: '', type: 'PARC' }));

describe('DefaultPlaceThumbnailListComponent', () => {
  it('turns its own pages, and begins anew with other places', async () => {
    const given = signal(places(15));
    const fixture = TestBed.createComponent(ListComponent, {
      bindings: [
        inputBinding('places', given),
        inputBinding('pagination', () => ({ offset: 0, limit: 10 })),
      ],
    });
    await fixture.whenStable();
    const list = fixture.componentInstance;
    expect(list.shown()).toEqual([1, 2, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]]);
    list.turn.next();
    expect(list.shown()).toEqual([2, 2, [11, 12, 13, 14, 15]]);
    list.turn.back();
    list.turn.next();

    given.set(places(3));
    await fixture.whenStable();
    expect(list.shown()).toEqual([undefined, undefined, [1, 2, 3]]);
    given.set([]);
    await fixture.whenStable();
    expect(list.shown()[2]).toEqual([]);
  });
});
