/*
 * Sends a real router navigation to /register for each row and compares the URL it ends on. A row
 * fills a storage substitute and sets the programme's login_type value; the guard then lets the
 * page open or redirects to "/". The wildcard route is there so that the redirect has a page to
 * land on.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { MemoryStorage } from '../samples/memory-storage';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { SettingsService } from '../programme/settings.service';
import { StorageService } from '../device/storage.service';
import { RegisterGuard } from './register.guard';

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class PageComponent {}

describe('RegisterGuard', () => {
  it.each([
    ['a checked card', { cardNumber: '123', createToken: 'T' }, {}, '/register'],
    ['a card without its token', { cardNumber: '123' }, {}, '/'],
    ['no card', {}, {}, '/'],
    ['no card where registration is open', {}, { open: 1 }, '/register'],
    ['a device that keeps nothing', null, {}, '/'],
    ['a device that keeps nothing, where registration is open', null, { open: 1 }, '/register'],
  ])('%s', async (_, stored: Record<string, string> | null, value, end) => {
    // An empty object and null differ here: with {} both reads resolve to null, with null both
    // reads reject. The guard must treat the two alike, as no card.
    const storage = new MemoryStorage();
    if (stored) Object.entries(stored).forEach(([key, item]) => storage.items.set(key, item));
    else storage.refused.add('cardNumber').add('createToken');
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'register', canActivate: [RegisterGuard], component: PageComponent },
          { path: '**', component: PageComponent },
        ]),
        { provide: StorageService, useValue: storage },
      ],
    });
    // The module stays disabled in every row because the guard reads only value.open: { open: 1 }
    // admits a visitor even with is_enabled false.
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: {
        ...PROGRAM_DEFINITION_MOCK,
        modules: { login_type: { is_enabled: false, value } },
      },
    });
    await RouterTestingHarness.create('/register');
    expect(TestBed.inject(Router).url).toBe(end);
  });
});
