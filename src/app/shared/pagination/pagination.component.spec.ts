/*
 * Checks which page entries the pagination shows and which page numbers it emits. Both tests go
 * through `open`, which creates the component with fixed inputs and returns its element.
 */
import { inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { PaginationComponent } from './pagination.component';

describe('PaginationComponent', () => {
  async function open(page: number, pages: number, hear: (page: number) => void = () => undefined) {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    // The bindings return constants: an emitted page is heard by the test but does not move the
    // component.
    const fixture = TestBed.createComponent(PaginationComponent, {
      bindings: [
        inputBinding('page', () => page),
        inputBinding('pages', () => pages),
        outputBinding('pageChange', hear),
      ],
    });
    await fixture.whenStable();
    return fixture.nativeElement as HTMLElement;
  }

  // Page 3 of 9 keeps 1, 2, 3, 4 and 9; the jump from 4 to 9 becomes "…". A single page yields no
  // text.
  it.each([
    [1, 1, ''],
    [1, 2, '1 2'],
    [1, 9, '1 2 … 9'],
    [3, 9, '1 2 3 4 … 9'],
    [5, 9, '1 … 4 5 6 … 9'],
    [7, 9, '1 … 6 7 8 9'],
  ])('on page %i of %i, offers "%s"', async (page, pages, expected) => {
    const nav = (await open(page, pages)).querySelector('nav');
    expect((nav?.textContent ?? '').replaceAll(/\s+/g, ' ').trim()).toBe(expected);
  });

  it('goes on and back by one, and not past the ends', async () => {
    const heard: number[] = [];
    // On page 9 of 9 the first button emits 8 and the last button must stay silent, hence one
    // entry.
    const buttons = (await open(9, 9, (page) => heard.push(page))).querySelectorAll('button');
    buttons[0].click();
    buttons[buttons.length - 1].click();
    expect(heard).toEqual([8]);
  });
});
