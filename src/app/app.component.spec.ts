/*
 * Starts the root component with the application's real providers, answers its requests from
 * samples, and opens the not-found page to check that its text appears and becomes visible.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { PROGRAM_DEFINITION_MOCK } from '@core/samples/program.samples';
import { AppComponent } from './app.component';
import { appConfig } from './app.config';

describe('AppComponent', () => {
  it('shows a page once the texts have loaded', async () => {
    // Addresses with "lang" in them get a translation table, all others the sample programme.
    vi.stubGlobal('fetch', (address: string) =>
      Promise.resolve(
        Response.json(/lang/.test(address) ? { ZELBO: {} } : PROGRAM_DEFINITION_MOCK),
      ),
    );
    TestBed.configureTestingModule({ providers: appConfig.providers });
    const fixture = TestBed.createComponent(AppComponent);
    await TestBed.inject(Router).navigateByUrl('/fr/not-found');
    const content = (fixture.nativeElement as Element).querySelector<HTMLElement>('.content');
    // Retries, since the heading and the visibility may follow the navigation.
    await vi.waitFor(() => {
      expect(content?.querySelector('h1')?.textContent).toBe('Page introuvable');
      expect(content?.style.visibility).toBe('visible');
    });
  });
});
