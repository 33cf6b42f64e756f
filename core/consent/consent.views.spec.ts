/*
 * Checks how consent and clicks show up in views, using two small host components. The first
 * renders one text per consent rule, so its text content tells which rule holds as decisions and
 * users change in a real store. The second has a tracked button whose inputs change with each
 * click, to show when the directive reads them and when it sends.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { GetUserSuccess } from '../session/user.actions';
import { LoginFailure } from '../session/login.actions';
import { userReducers } from '../session/user.reducer';
import { IfCookieAcceptedDirective, IfCookieDeniedDirective } from './cookie-rules';
import { InitializeCookiesSuccess } from './cookies.actions';
import type { CookiesAuthorization } from './cookies.model';
import { cookiesReducer } from './cookies.reducer';
import { TrackingDirective } from './tracking.directive';
import { TrackingTags } from '../events/tracking.model';
import { trackingReducer } from './tracking.reducer';
import { TrackingService } from './tracking.service';

const ANNA = 7;

/**
 * Both rules watch the same cookie type, so the text is "accepted", "denied" or empty. The tags
 * adjoin without white space to allow exact comparison.
 */
@Component({
  imports: [IfCookieAcceptedDirective, IfCookieDeniedDirective],
  template: `<i *coreIfCookieAccepted="'quvo'">accepted</i
    ><i *coreIfCookieDenied="'quvo'">denied</i>`,
})
class RulesComponent {}

/**
 * Each click raises the value that is tracked, which reveals whether the directive reads it at the
 * click or at sending. With trackViaStore off, events go straight to the service, so no effect is
 * needed.
 */
@Component({
  imports: [TrackingDirective],
  template: `
    @if (shown()) {
      <button
        coreTracking="Nav_7"
        [trackingKValue]="clicks()"
        [trackingCondition]="counts()"
        [trackViaStore]="false"
        aria-label="Menu"
        (click)="clicks.set(clicks() + 1)"
      ></button>
    }
  `,
})
class TrackedComponent {
  readonly shown = signal(true);
  readonly counts = signal(true);
  readonly clicks = signal(0);
}

describe('view rules by consent', () => {
  it('follow the last decision of the current user', async () => {
    TestBed.configureTestingModule({
      providers: [provideStore({ cookies: cookiesReducer, user: userReducers })],
    });
    const store = TestBed.inject(Store);
    const fixture = TestBed.createComponent(RulesComponent);
    const shown = async () => {
      await fixture.whenStable();
      return (fixture.nativeElement as HTMLElement).textContent;
    };
    const decide = (state: CookiesAuthorization['state']) =>
      store.dispatch(
        InitializeCookiesSuccess({
          cookiesAuthorizations: [{ type: 'quvo', state } as CookiesAuthorization],
          wereCookiesAuthorizationsSet: true,
        }),
      );

    // Without any categories there is no decision, and neither rule renders.
    expect(await shown()).toBe('');
    decide({ visitor: false });
    expect(await shown()).toBe('denied');
    // The decision is filed under id 7 while the current user is still a visitor. It takes effect
    // once the record with that id arrives.
    decide({ [ANNA]: true });
    store.dispatch(GetUserSuccess({ id: ANNA } as never));
    expect(await shown()).toBe('accepted');
    // A null state holds no decision, so the rules keep the last one and the content does not
    // flicker.
    decide(null);
    expect(await shown()).toBe('accepted');
    decide({ [ANNA]: false });
    expect(await shown()).toBe('denied');
    // After the failed sign-in the rules count no decision as settled, so the visitor's acceptance
    // is ignored and the last value, false, still stands.
    store.dispatch(LoginFailure(null));
    decide({ visitor: true });
    expect(await shown()).toBe('denied');
  });
});

describe('[coreTracking]', () => {
  it('debounces clicks, and reads its inputs when it sends', async () => {
    vi.useFakeTimers();
    const track = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        provideStore({ tracking: trackingReducer }),
        { provide: TrackingService, useValue: { track } },
      ],
    });
    const fixture = TestBed.createComponent(TrackedComponent);
    const click = () => {
      fixture.nativeElement.querySelector('button').click();
      fixture.detectChanges();
    };
    fixture.detectChanges();

    // Three quick clicks give one event. It carries 3, the value at sending, and not 1 from the
    // first click.
    for (let time = 0; time < 3; time++) click();
    vi.advanceTimersByTime(10);
    expect(track.mock.calls).toEqual([
      [{ tagId: TrackingTags.Nav_7, kValue: 3, value: undefined }],
    ]);

    // The condition is also read at sending, so the click leaves no event and the count stays at
    // 1.
    fixture.componentInstance.counts.set(false);
    click();
    vi.advanceTimersByTime(10);
    expect(track).toHaveBeenCalledTimes(1);

    // The event is sent even if the click removes the element.
    fixture.componentInstance.counts.set(true);
    click();
    fixture.componentInstance.shown.set(false);
    fixture.detectChanges();
    // No time has passed since the click: removing the element sends the waiting event at once.
    expect(track).toHaveBeenCalledTimes(2);
    vi.useRealTimers();
  });
});
