/*
 * Drives PageFocusService through the router's testing harness and reads the active element to see
 * where the focus lands. The frame supplies the main element that the service's selector needs;
 * one child route has its heading at once, the other waits for a signal. The service starts before
 * the harness navigates, so /offers counts as the first page and is skipped.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, RouterOutlet } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { PageFocusService } from './page-focus.service';

/**
 * Lives outside the components so that a test can let the heading render late. It outlives a test,
 * hence the reset in beforeEach.
 */
const arrived = signal(false);

@Component({ template: '<h1>Offers</h1><input />' })
class OffersComponent {}

@Component({ template: '@if (arrived()) {<h1>Terms</h1>}' })
class TermsComponent {
  protected readonly arrived = arrived;
}

@Component({ imports: [RouterOutlet], template: '<main><router-outlet /></main>' })
class FrameComponent {}

describe('focus on a new page', () => {
  let harness: RouterTestingHarness;
  const focused = () => document.activeElement?.textContent;

  beforeEach(async () => {
    arrived.set(false);
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          {
            path: '',
            component: FrameComponent,
            children: [
              { path: 'offers', component: OffersComponent },
              { path: 'terms', component: TermsComponent },
            ],
          },
        ]),
      ],
    });
    TestBed.inject(PageFocusService).start();
    harness = await RouterTestingHarness.create('/offers');
    await harness.fixture.whenStable();
  });

  it('moves to the heading once it has rendered', async () => {
    expect(document.activeElement).toBe(document.body);
    await harness.navigateByUrl('/terms');
    expect(document.activeElement).toBe(document.body);
    arrived.set(true);
    await vi.waitFor(() => expect(focused()).toBe('Terms'));
    await harness.navigateByUrl('/offers');
    await vi.waitFor(() => expect(focused()).toBe('Offers'));
  });

  it('stays if only the query changes, or if the user has moved it meanwhile', async () => {
    const field = harness.routeNativeElement?.querySelector('input');
    field?.focus();
    // Without its query the address is still /offers, so distinctUntilChanged drops it and the
    // field keeps the focus.
    await harness.navigateByUrl('/offers?page=2');
    await harness.fixture.whenStable();
    expect(document.activeElement).toBe(field);

    await harness.navigateByUrl('/terms');
    const dialog = document.body.appendChild(document.createElement('div'));
    dialog.role = 'dialog';
    const button = dialog.appendChild(document.createElement('button'));
    button.focus();
    arrived.set(true);
    await harness.fixture.whenStable();
    expect(document.activeElement).toBe(button);

    // The heading of /offers exists at once, but the focus sits inside an element with the dialog
    // role, so the service gives up.
    await harness.navigateByUrl('/offers');
    await harness.fixture.whenStable();
    expect(document.activeElement).toBe(button);
    // Appended to the body by hand, so no fixture would remove it.
    dialog.remove();
  });
});
