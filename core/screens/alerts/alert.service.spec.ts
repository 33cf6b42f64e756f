/*
 * Runs the alert service with its real component and snack bar, and replaces only the clipboard.
 * The service loads the component lazily and returns no promise, so the tests find the alert in
 * the document and wait for its text. Between them they cover replacing, closing, copying, the
 * action button, and the wait for page and translations.
 */
import { Clipboard } from '@angular/cdk/clipboard';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { LoaderService } from '../loader.service';
import { AlertService } from './alert.service';

describe('AlertService', () => {
  const copy = vi.fn();

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), { provide: Clipboard, useValue: { copy } }],
    });
    const translations = TestBed.inject(TranslateService);
    translations.setTranslation('fr', { ZELBO: { form: { saved: 'Enregistré' } } });
    translations.use('fr');
  });

  // Looked up afresh each time, since a new alert brings a new container.
  const alert = () => document.querySelector('mat-snack-bar-container');
  // Gives `undefined` without an alert, but `null` if the alert lacks the button. `toBeNull`
  // therefore also proves that an alert is there.
  const button = (name: string) =>
    alert()?.querySelector<HTMLButtonElement>(`.custom-alert-${name}-button`);

  const expectText = (text: string) =>
    vi.waitFor(() => expect(alert()?.querySelector('.text-message')?.textContent).toBe(text));

  it('shows only the newest alert, until it is closed', async () => {
    const alerts = TestBed.inject(AlertService);
    alerts.show({ error: 'Trop tard' });
    await expectText('Trop tard');
    expect(alert()?.classList).toContain('alert-danger');
    button('copy')?.click();
    expect(copy).toHaveBeenCalledWith('Trop tard');

    alerts.success('ZELBO.form.saved', { verticalPosition: 'top' });
    await expectText('Enregistré');
    expect(alert()?.classList).toContain('alert-success');
    // Only alerts with the class 'alert-danger' offer to copy their text.
    expect(button('copy')).toBeNull();

    button('close')?.click();
    await vi.waitFor(() => expect(alert()).toBeNull());
  });

  it('runs its action once', async () => {
    const run = vi.fn();
    TestBed.inject(AlertService).success('Deleted', { action: { text: 'Undo', run } });
    await expectText('Deleted');
    const undo = alert()?.querySelector<HTMLButtonElement>('.btn-link');
    undo?.click();
    // Pressed again while the alert is still disappearing: the component's `hasRun` flag must
    // ignore it.
    undo?.click();
    expect(run).toHaveBeenCalledOnce();
  });

  it('waits until the page is uncovered and its texts have loaded', async () => {
    const loader = TestBed.inject(LoaderService);
    loader.addVoter('translations', true);
    TestBed.inject(AlertService).show('ZELBO.link.expired');
    // Absence cannot be awaited, as it holds from the start. The pause gives an alert that comes
    // too early the time to appear.
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(alert()).toBeNull();
    const texts = { ZELBO: { link: { expired: 'Trop tard' } } };
    // Set before the voter goes: the service translates only after its wait, so the alert shows
    // the text and not the key.
    TestBed.inject(TranslateService).setTranslation('fr', texts);
    loader.removeVoter('translations');
    await expectText('Trop tard');
  });

  it('shows the key of a group of texts as it is', async () => {
    // 'ZELBO.form' leads to the record with `saved`, not to a string, so `translateText` falls
    // back to the key.
    TestBed.inject(AlertService).success('ZELBO.form');
    await expectText('ZELBO.form');
  });
});
