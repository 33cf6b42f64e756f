import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { provideStore, ScannedActionsSubject, Store, type Action } from '@ngrx/store';
import { StorageService } from '@core/device/storage.service';
import { ChangeLang, SetLangFailure, SetLangSuccess } from '@core/languages/lang.actions';
import { LANG_LIST } from '@core/programme/language.model';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '@core/samples/program.samples';
import { Logout } from '@core/session/logout.actions';
import { appReducers } from '@core/startup/app-reducers';
import { SettingsService } from '@core/programme/settings.service';
import { LanguageSelectionComponent } from './language-selection.component';

/**
 * Relies on the list's order, French before Dutch.
 */
const [french, dutch] = LANG_LIST;
const brothers = [{ lang: { lang_code: 'nl' }, base_url: 'https://nl.test' }];

describe('LanguageSelectionComponent', () => {
  // Filled in the order in which the store handles the actions, so at(-1) is the latest one.
  let dispatched: Action[];
  // Read by a factory, so a test can replace the object as long as it does so before the page is
  // opened.
  let storage: Pick<StorageService, 'isOutOfReach'>;

  async function open() {
    const fixture = TestBed.createComponent(LanguageSelectionComponent);
    await fixture.whenStable();
    return {
      fixture,
      // Queries again at each call, because the buttons appear after the first render.
      buttons: () => [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')],
    };
  }

  beforeEach(() => {
    storage = { isOutOfReach: false };
    TestBed.configureTestingModule({
      providers: [
        provideStore(appReducers),
        provideRouter([{ path: '**', children: [] }]),
        { provide: StorageService, useFactory: () => storage },
      ],
    });
    // Emptied for each test, before the subscription below starts to record.
    dispatched = [];
    TestBed.inject(ScannedActionsSubject).subscribe((action) => dispatched.push(action));
  });

  it('redirects to the home of a known language', async () => {
    const { buttons } = await open();
    TestBed.inject(Store).dispatch(SetLangSuccess(french));
    // Navigation is asynchronous, so the address is polled until it changes.
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/fr'));
    expect(buttons()).toEqual([]);
  });

  it('offers Dutch and French, and passes the programme’s other sites', async () => {
    const { fixture, buttons } = await open();
    expect(buttons()).toEqual([]);

    // Ends the check without a language, which is what makes the page show its choice.
    TestBed.inject(Store).dispatch(SetLangFailure());
    await fixture.whenStable();
    expect(dispatched).toContainEqual(Logout());
    expect(buttons().map((button) => button.textContent?.trim())).toEqual([
      'verdergaan in het nederlands',
      'continuer en français',
    ]);

    // The programme is loaded after the click.
    buttons()[0].click();
    // Arrives after the click, so the pending choice must still be waiting for the setting.
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: { ...PROGRAM_DEFINITION_MOCK, brothers },
    });
    expect(dispatched.at(-1)).toEqual(ChangeLang({ language: dutch, brothers }));
  });

  it('ends no session while the storage cannot be read', async () => {
    // Must come before open(), which creates the component that asks for the storage.
    storage = { isOutOfReach: true };
    const { fixture, buttons } = await open();
    TestBed.inject(Store).dispatch(SetLangFailure());
    await fixture.whenStable();
    expect(buttons()).toHaveLength(2);
    expect(dispatched).not.toContainEqual(Logout());
  });

  it('works if the programme is not loaded', async () => {
    const { fixture, buttons } = await open();
    TestBed.inject(Store).dispatch(SetLangFailure());
    await fixture.whenStable();

    // Installed after whenStable, which needs real time, but before the click, which starts the
    // timeout that has to run on the fake clock.
    vi.useFakeTimers();
    buttons()[1].click();
    // Reaches the page's limit of 3000 ms exactly, so the empty list of sites is used.
    vi.advanceTimersByTime(3000);
    vi.useRealTimers();
    expect(dispatched.at(-1)).toEqual(ChangeLang({ language: french, brothers: [] }));
  });
});
