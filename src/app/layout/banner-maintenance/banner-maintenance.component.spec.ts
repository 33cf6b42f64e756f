/*
 * Checks the maintenance banner against a fake backend: the alert it shows, the height it reports
 * and the requests it repeats or cancels. A subject stands for the session, and stubs replace the
 * layout measurements that unit tests lack. Each test gets a new component, whose first request is
 * pending until the test answers it.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ErrorHandler } from '@angular/core';
import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { AuthenticationService } from '@core/session/authentication.service';
import { BannerService } from '@core/shell/banners/banner.service';
import { BannerMaintenanceComponent } from './banner-maintenance.component';

describe('BannerMaintenanceComponent', () => {
  // Replays true to each new component, so that its first request starts without a login.
  const authenticated$ = new BehaviorSubject(true);
  const handleError = vi.fn();
  let fixture: ComponentFixture<BannerMaintenanceComponent>;

  beforeEach(() => {
    // Unit tests have no layout: observed elements measure 64 px.
    vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(64);
    // Reports a change as soon as an element is observed, so the mocked 64 px are read without
    // waiting for a real layout.
    vi.stubGlobal(
      'ResizeObserver',
      class {
        constructor(private readonly changed: () => void) {}
        observe = () => this.changed();
        disconnect = () => undefined;
      },
    );
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: AuthenticationService, useValue: { authenticated$ } },
        { provide: ErrorHandler, useValue: { handleError } },
      ],
    });
    fixture = TestBed.createComponent(BannerMaintenanceComponent);
  });

  const page = () => fixture.nativeElement as HTMLElement;
  // The height that the rest of the shell sees, as opposed to the style of the banner itself.
  const height = () => TestBed.inject(BannerService).bannerHeight$.value;
  // Fails unless exactly one matching request is pending, so it also proves that no duplicate was
  // sent.
  const request = () => TestBed.inject(HttpTestingController).expectOne('/:apiKey/program/alert');
  async function answer(alert: object | null): Promise<void> {
    request().flush(alert);
    await fixture.whenStable();
  }

  it('shows the alert at its own height, until the member closes it', async () => {
    // Records each emitted height: 0 before the alert, 64 while it shows and 0 once closed.
    const heights: number[] = [];
    fixture.componentInstance.bannerHeight.subscribe((value) => heights.push(value));
    await answer({ title: 'Travaux', message: 'La boutique ferme ce soir.' });
    expect(page().textContent).toContain('La boutique ferme ce soir.');
    expect([page().style.height, page().style.visibility, height()]).toEqual([
      '64px',
      'inherit',
      64,
    ]);

    page().querySelector('button')?.click();
    await fixture.whenStable();
    expect(page().textContent).toBe('');
    // The host element stays in the page after closing, so it must give up both its height and its
    // visibility.
    expect([page().style.height, page().style.visibility, height()]).toEqual(['0px', 'hidden', 0]);
    expect(heights).toEqual([0, 64, 0]);
  });

  // No alert, an alert without fields and one with a title but an empty message all leave the
  // banner empty.
  it.each([null, {}, { title: 'Travaux', message: '' }])('ignores %j', async (alert) => {
    await answer(alert);
    expect(page().textContent).toBe('');
  });

  it('repeats the request for the next session, even after a failure', async () => {
    request().flush(null, { status: 500, statusText: 'Down' });
    expect(handleError).toHaveBeenCalledOnce();
    // Emitting true again stands for the next session. The error before must not have ended the
    // subscription, or no second request would be there to answer.
    authenticated$.next(true);
    await answer({ title: 'Travaux', message: 'Demain' });
    expect(page().textContent).toContain('Demain');
  });

  it('resets its height and cancels its request when destroyed', async () => {
    await answer({ title: 'Travaux', message: 'Demain' });
    // Starts a second request that stays unanswered, so that there is one to cancel. The alert on
    // show has set the height to 64, which destroying must bring back to 0.
    authenticated$.next(true);
    const asked = request();
    fixture.destroy();
    expect(height()).toBe(0);
    expect(asked.cancelled).toBe(true);
  });
});
