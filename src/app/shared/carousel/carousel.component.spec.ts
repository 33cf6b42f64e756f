import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { CarouselComponent } from './carousel.component';

@Component({
  selector: 'app-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CarouselComponent],
  template: `<app-carousel [slides]="slides()" [interval]="3000">
    <ng-template let-slide>{{ slide }}</ng-template>
  </app-carousel>`,
})
class PageComponent {
  readonly slides = signal(['sea', 'park', 'table']);
}

describe('CarouselComponent', () => {
  beforeEach(() => vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }));
  afterEach(() => vi.useRealTimers());

  function open() {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(PageComponent);
    const element = fixture.nativeElement as HTMLElement;
    const carousel = element.querySelector('app-carousel') as HTMLElement;
    fixture.detectChanges();
    return {
      fixture,
      carousel,
      after(milliseconds: number) {
        vi.advanceTimersByTime(milliseconds);
        fixture.detectChanges();
        return element.querySelector('.is-shown')?.textContent?.trim();
      },
      does(event: Event) {
        carousel.dispatchEvent(event);
        fixture.detectChanges();
      },
    };
  }

  it('changes slides after the interval and starts over', () => {
    const { after } = open();
    expect([after(2999), after(1), after(3000), after(3000)]).toEqual([
      'sea',
      'park',
      'table',
      'sea',
    ]);
  });

  it('pauses while hovered or focused', () => {
    const { after, does } = open();
    for (const [comes, leaves] of [
      ['mouseenter', 'mouseleave'],
      ['focusin', 'focusout'],
    ]) {
      does(new Event(comes));
      const shown = after(0);
      expect(after(60_000)).toBe(shown);
      does(new Event(leaves));
      expect(after(3000)).not.toBe(shown);
    }
  });

  it('stops at a press of its button, and goes on at the next one', () => {
    const { after, carousel, does } = open();
    const press = () => {
      // As on a touch screen, which reports no leaving pointer
      does(new Event('mouseenter'));
      does(new Event('focusin'));
      carousel.querySelector<HTMLElement>('.pause')?.click();
    };
    press();
    does(new Event('mouseleave'));
    does(new Event('focusout'));
    expect(after(60_000)).toBe('sea');
    press();
    expect([after(2999), after(1)]).toEqual(['sea', 'park']);
  });

  it('follows swipes, also back from the first slide', () => {
    const { after, does } = open();
    const swipe = (distance: number) => {
      for (const [type, clientX] of [
        ['touchstart', 200],
        ['touchend', 200 + distance],
      ] as const) {
        does(Object.assign(new Event(type), { changedTouches: [{ clientX }] }));
      }
      return after(0);
    };
    expect([50, 50, -50, -50, 30].map(swipe)).toEqual(['table', 'park', 'table', 'sea', 'sea']);
  });

  it('stays on a valid slide when the number of slides changes', () => {
    const { after, fixture } = open();
    after(3000);
    expect(after(3000)).toBe('table');
    fixture.componentInstance.slides.set(['sea', 'park']);
    fixture.detectChanges();
    expect(after(0)).toBe('sea');
    fixture.componentInstance.slides.set(['sea']);
    fixture.detectChanges();
    expect(after(60_000)).toBe('sea');
    expect(fixture.nativeElement.querySelectorAll('button')).toHaveLength(0);
  });
});
