/*
 * Opens real Material dialogs and snack bars through the service, with loaders that the tests
 * control. `eventModal` loads only when a test calls `arrive`, so tests can act while it is
 * pending, and `videoModal` always fails. Dialogs are looked up in the document, since Material
 * renders them in an overlay outside any fixture.
 */
import { ChangeDetectionStrategy, Component, ErrorHandler, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MAT_DIALOG_DATA, MatDialogModule, MatDialogRef } from '@angular/material/dialog';
import { LoaderService } from './loader.service';
import { TemplateService } from './template.service';

/**
 * `mat-dialog-title` gives the heading the id to which the dialog's `aria-labelledby` refers.
 */
@Component({
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [MatDialogModule],
  template: `
    <h2 mat-dialog-title>{{ data }}</h2>
    <button (click)="dialog.close('yes')">Yes</button>
  `,
})
class QuestionComponent {
  protected readonly data = inject<string>(MAT_DIALOG_DATA);
  protected readonly dialog = inject<MatDialogRef<unknown>>(MatDialogRef);
}

@Component({ changeDetection: ChangeDetectionStrategy.OnPush, template: 'Add me' })
class HintComponent {}

describe('TemplateService', () => {
  // One mock serves the whole suite, so calls from earlier tests remain on it until a test clears
  // them.
  const handleError = vi.fn();
  let registry: TemplateService;
  let arrive: () => void;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [{ provide: ErrorHandler, useValue: { handleError } }],
    });
    registry = TestBed.inject(TemplateService);
    const fetched = new Promise<void>((resolve) => (arrive = resolve));
    registry.templates$.next({
      eventModal: () => fetched.then(() => QuestionComponent),
      videoModal: () => Promise.reject(new Error('offline')),
    });
  });

  const dialogs = () => [...document.querySelectorAll('[role=dialog]')];
  const opened = () => vi.waitFor(() => expect(dialogs()).toHaveLength(1));

  it('opens a dialog with accessible name, data and focus, and returns its result', async () => {
    const results: unknown[] = [];
    // The caller can subscribe before the screen has loaded: `openModal` returns its handle at
    // once.
    registry
      .openModal('eventModal', { data: 'Sure?' })
      .afterClosed()
      .subscribe((r) => results.push(r));
    arrive();
    await opened();

    const [dialog] = dialogs();
    // The label and the focus may follow after the dialog is in the document.
    await vi.waitFor(() => {
      const name = document.getElementById(dialog.getAttribute('aria-labelledby') ?? '');
      expect(name?.textContent).toBe('Sure?');
      expect(dialog.contains(document.activeElement)).toBe(true);
    });

    dialog.querySelector('button')?.click();
    await vi.waitFor(() => expect(results).toEqual(['yes']));
    await vi.waitFor(() => expect(dialogs()).toEqual([]));
  });

  it('returns the focus without scrolling the page', async () => {
    const opener = document.body.appendChild(document.createElement('button'));
    opener.focus();
    // Spied on after the test's own call, which would otherwise count as the first.
    const focus = vi.spyOn(opener, 'focus');
    const dialog = registry.openModal('eventModal');
    arrive();
    await opened();
    // Without this wait, the opener could still have the focus from the start, and the check after
    // closing would prove nothing.
    await vi.waitFor(() => expect(document.activeElement).not.toBe(opener));
    dialog.close();
    await vi.waitFor(() => expect(document.activeElement).toBe(opener));
    // A second call by Material's own focus restoration, without `preventScroll`, would fail here.
    expect(focus).toHaveBeenCalledExactlyOnceWith({ preventScroll: true });
    opener.remove();
  });

  it('does not open a dialog that was closed or requested again while loading', async () => {
    const results: unknown[] = [];
    registry
      .openModal('eventModal', { data: 'First' })
      .afterClosed()
      .subscribe((r) => results.push(r));
    const second = registry.openModal('eventModal', { data: 'Second' });
    // The second request cancels the first at once: its subscriber gets `undefined` before any
    // script has arrived.
    expect(results).toEqual([undefined]);
    arrive();
    await opened();
    expect(dialogs()[0].textContent).toContain('Second');

    second.close();
    await vi.waitFor(() => expect(dialogs()).toEqual([]));
    // Closed in the same tick, before the promises of the loaded script can run, so there is no
    // dialog yet to close.
    registry.openModal('eventModal', { data: 'Third' }).close('no');
    // Nothing signals that a dialog will not come, so the test gives it some time to appear.
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(dialogs()).toEqual([]);
  });

  it('waits until the page is uncovered', async () => {
    const loader = TestBed.inject(LoaderService);
    // This vote keeps the page covered, and `openModal` waits for the page as well as for the
    // script.
    loader.addVoter('translations', true);
    registry.openModal('eventModal');
    arrive();
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(dialogs()).toEqual([]);
    loader.removeVoter('translations');
    await opened();
  });

  it('closes and reports a dialog whose screen cannot be loaded', async () => {
    const ended = vi.fn();
    // Completion matters here: a caller waiting for the end must not hang when the script fails.
    registry.openModal('videoModal').afterClosed().subscribe({ complete: ended });
    await vi.waitFor(() => expect(ended).toHaveBeenCalled());
    expect(handleError).toHaveBeenCalledWith(new Error('offline'));
  });

  it('leaves a script that cannot be loaded to a caller with something else to show', async () => {
    // Removes the `offline` error that the test before has left on the shared mock.
    handleError.mockClear();
    const instead = vi.fn();
    registry.openModal('videoModal', {}, instead);
    await vi.waitFor(() => expect(instead).toHaveBeenCalledOnce());
    // With `instead`, the failure counts as handled and does not reach the error handler.
    expect(handleError).not.toHaveBeenCalled();
  });

  it('throws for a key without a screen', () => {
    // The lookup fails before anything is loaded, so the error is thrown to the caller directly
    // and not reported later.
    expect(() => registry.openModal('optInModal')).toThrow('optInModal');
    expect(() => registry.openSnackBar('optInModal')).toThrow('optInModal');
  });

  it('opens a snack bar that stays open until closed', async () => {
    registry.templates$.next({ a2hsSnackBar: async () => HintComponent });
    const hint = registry.openSnackBar('a2hsSnackBar');
    const shown = () => document.querySelector('mat-snack-bar-container')?.textContent;
    await vi.waitFor(() => expect(shown()).toContain('Add me'));
    hint.close();
    // The query finds no container once the bar is gone, and `?.` turns that into `undefined`.
    await vi.waitFor(() => expect(shown()).toBeUndefined());
  });
});
