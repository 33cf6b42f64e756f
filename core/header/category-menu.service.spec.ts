/*
 * Tests the category menu with fake timers, so that the delay before closing can be checked to the
 * millisecond. `start` feeds categories through `CategoryService` and returns the two that the
 * menu keeps. The tests then call the handlers in the order a pointer would trigger them, and
 * finally compare the tracking data of both categories.
 */
import { TestBed } from '@angular/core/testing';
import { CategoryService } from '../partners/category.service';
import { startSession } from '../session/session.testing';
import { ResponsiveService } from '../device/responsive.service';
import { CategoryMenuService } from './category-menu.service';

/**
 * Must equal the service's closing delay, which is not exported.
 */
const PAUSE = 50;

describe('the category menu', () => {
  function start() {
    vi.useFakeTimers();
    startSession([]);
    const menu = TestBed.inject(CategoryMenuService);
    TestBed.inject(CategoryService).categories$.next([
      { id: 0, title: 'Sport & jeux', partners_list: [{ id: 11, title: 'Vélos' }] },
      { id: 1, title: '', partners_list: [{ id: 12, title: 'No name above' }] },
      { id: 2, title: 'Été', partners_list: [1, 2].map((id) => ({ id, title: `${id}` })) },
    ]);
    // The category without a title is left out, so the second one here has id 2.
    const [sport, summer] = menu.categories();
    return { menu, sport, summer };
  }
  afterEach(() => vi.useRealTimers());

  it('stays open while the pointer moves between title and panel', () => {
    const { menu, sport, summer } = start();
    // Lets the time pass, then gives the title of the open category, or false if the menu is
    // closed.
    const after = (pause: number) => {
      vi.advanceTimersByTime(pause);
      return menu.isOpened() && menu.hoveredCategory()?.category.title;
    };

    menu.onCategoryLinkEntered(sport);
    menu.onCategoryLinkLeft();
    // One millisecond before closing. Entering again must cancel the timer, or the next check
    // would find the menu closed.
    expect(after(PAUSE - 1)).toBe('Sport & jeux');
    menu.onCategoryLinkEntered(sport);
    expect(after(PAUSE)).toBe('Sport & jeux');

    menu.onCategoryLinkLeft();
    menu.onCategoryLinkEntered(summer);
    expect(after(PAUSE)).toBe('Été');

    menu.onCategoryLinkLeft();
    // Entering the panel cancels the timer that leaving the title has started.
    menu.onCategoryMenuEntered();
    expect(after(PAUSE)).toBe('Été');
    menu.onCategoryMenuLeft();
    menu.onCategoryLinkEntered(summer);
    expect(after(PAUSE)).toBe('Été');

    menu.onItemClicked();
    expect(after(0)).toBe(false);
    // A click closes the menu but keeps the category; it becomes null only when the pointer has
    // left and the delay is over.
    expect(menu.hoveredCategory()).toBe(summer);
    menu.onCategoryLinkLeft();
    after(PAUSE);
    expect(menu.hoveredCategory()).toBeNull();
  });

  it('stays open on touch devices', () => {
    const { menu, sport } = start();
    vi.spyOn(TestBed.inject(ResponsiveService), 'isTablet').mockReturnValue(true);
    menu.onCategoryLinkEntered(sport);
    menu.onCategoryMenuEntered();
    // On a tablet this starts no timer, so the menu is still open after the full delay.
    menu.onCategoryMenuLeft();
    vi.advanceTimersByTime(PAUSE);
    expect(menu.isOpened()).toBe(true);
  });

  it('reports clicks with the tags of each menu', () => {
    const { sport, summer } = start();
    const list = { selection_id: 11, selection_title: 'Vélos' };
    // With a single list, the category's own tracking already carries that list's id and title.
    expect([sport.wideTrack, sport.narrowTrack, sport.lists[0].narrowTrack]).toEqual([
      { tagId: 'Nav_8', kValue: 11, value: { ...list, type: 'menu', code: '-1' } },
      { tagId: 'Nav_11', kValue: 11, value: list },
      { tagId: 'Nav_8', kValue: 11, value: list },
    ]);
    // With two lists no single one can stand for the category, so the wide menu reports the
    // category's id and the narrow one has no tracking at this level.
    expect([summer.wideTrack, summer.narrowTrack]).toEqual([
      {
        tagId: 'Nav_11',
        kValue: '-t-',
        value: { Content_Categorie: '-t-', Content_Categorie_id: 2 },
      },
      undefined,
    ]);
  });
});
