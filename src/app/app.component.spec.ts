import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { PROGRAM_DEFINITION_MOCK } from '@core/samples/program.samples';
import { AppComponent } from './app.component';
import { appConfig } from './app.config';

describe('AppComponent', () => {
  it('shows a page once the texts have arrived', async () => {
    const login_type = { is_enabled: true, value: { card_activation: true } };
    const definition = { ...PROGRAM_DEFINITION_MOCK, modules: { login_type } };
    vi.stubGlobal('fetch', (address: string) =>
      Promise.resolve(Response.json(/lang/.test(address) ? { ZELBO: {} } : definition)),
    );
    TestBed.configureTestingModule({ providers: appConfig.providers });
    const fixture = TestBed.createComponent(AppComponent);
    await TestBed.inject(Router).navigateByUrl('/fr');
    const content = (fixture.nativeElement as Element).querySelector<HTMLElement>('.content');
    await vi.waitFor(() => {
      expect(content?.querySelector('h1')?.textContent).toBe('ZELBO.home.home_title');
      expect(content?.style.visibility).toBe('visible');
    });
  });
});
