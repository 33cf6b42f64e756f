/*
 * Asks for smooth scrolling in both methods, once with the media query unmatched and once matched.
 * The first case must pass `smooth` through, the second must turn it into `instant`.
 */
import { BreakpointObserver } from '@angular/cdk/layout';
import { TestBed } from '@angular/core/testing';
import { ScrollService } from './scroll.service';

describe('ScrollService', () => {
  it.each([
    [false, 'smooth'],
    [true, 'instant'],
  ])('respects reduced motion (%s)', (isMatched, behavior) => {
    const breakpoints = { isMatched: () => isMatched };
    TestBed.configureTestingModule({
      providers: [{ provide: BreakpointObserver, useValue: breakpoints }],
    });
    // The mock keeps the test window from really scrolling and records the options.
    const scrollTo = vi.spyOn(window, 'scrollTo').mockImplementation(() => undefined);
    const scrollIntoView = vi.fn();
    const scroll = TestBed.inject(ScrollService);
    scroll.scrollToTop({ behavior: 'smooth' });
    expect(scrollTo).toHaveBeenCalledWith({ top: 0, behavior });
    // The element is a bare object with the one method that the service calls.
    scroll.scrollIntoView({ scrollIntoView } as unknown as Element, { behavior: 'smooth' });
    expect(scrollIntoView).toHaveBeenCalledWith({ behavior });
  });
});
