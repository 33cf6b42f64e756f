/*
 * Checks how the history of points shortens long titles and divides entries into pages.
 * `HistoryPage` renders titles as text, since the component's template is empty, and `open`
 * answers the history request before a test reads anything.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { cartOf, openStep } from '../checkout/checkout.testing';
import { DefaultAccountPointHistoricComponent } from './account-point-historic.component';

@Component({
  selector: 'core-tested',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class HistoryPage extends DefaultAccountPointHistoricComponent {
  /**
   * Rebuilds what a collapsed entry shows: the title up to `sliceIndex`, then the number of hidden
   * reasons.
   */
  readonly titles = () =>
    this.pagedList().map(({ title, showMore, sliceIndex, sizeMore }) =>
      sizeMore && !showMore ? `${title.slice(0, sliceIndex)} +${sizeMore}` : title,
    );
  /**
   * Here `offset` is the index of a page, from 0, not of an entry.
   */
  readonly turnTo = (offset: number) => this.onPageChanged({ offset, nbElementsPage: 10 });
  readonly press = (index: number) => this.show(index);
  readonly count = () => this.customPagination()?.nbElementsTotal;
}

describe('the history of points', () => {
  async function open(titles: string[]) {
    const { page, answer } = await openStep(HistoryPage, cartOf());
    await answer(
      '/reward-points/get-historic',
      titles.map((title) => ({ title, points: 5, date: '2026-08-12 10:00:00' })),
    );
    return page;
  }

  // Only a hyphen with a space on both sides separates reasons, so `Porte-à-porte` and `-Essence-`
  // stay whole and that title counts two.
  it.each([
    ['Assurance', 'Assurance'],
    ['Assurance - Auto', 'Assurance - Auto'],
    ['Porte-à-porte - Auto -Essence- 5 ans', 'Porte-à-porte - Auto -Essence- 5 ans'],
    ['Assurance - Auto - Fidélité', 'Assurance - Auto +1'],
    ['Assurance - Auto - Fidélité - 5 ans', 'Assurance - Auto +2'],
  ])('shows two reasons of "%s"', async (title, shown) => {
    expect((await open([title])).titles()).toEqual([shown]);
  });

  it('shows ten entries a page, and expands one', async () => {
    const page = await open(Array.from({ length: 25 }, (_, index) => `${index} - a - b`));
    expect([page.count(), page.titles().length, page.titles()[2]]).toEqual([25, 10, '2 - a +1']);
    page.turnTo(1);
    // Index 2 on the second page is entry 10 + 2 = 12.
    page.press(2);
    expect(page.titles().slice(1, 4)).toEqual(['11 - a +1', '12 - a - b', '13 - a +1']);
    page.turnTo(2);
    expect(page.titles()).toHaveLength(5);
    page.turnTo(3);
    expect(page.titles()).toEqual([]);
    page.turnTo(1);
    // The entry is still expanded after the page changes, so this press collapses it.
    page.press(2);
    expect(page.titles()[2]).toBe('12 - a +1');
  });
});
