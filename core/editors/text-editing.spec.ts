/*
 * Checks that edit buttons follow the texts on the page: none without rights, one for a catalogue
 * text that appears later, none once editing is off. The test starts the feature itself, then
 * changes switches and content and lets rendering settle before each count. One button is pressed
 * to follow the text through the dialog to the save request.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LoginCheckFailure } from '../session/login.actions';
import { startSession } from '../session/session.testing';
import { EntityInformationService } from './entity-information.service';
import { KeyValueEditorDirective } from './key-value-editor.directive';
import { offerTextEditing } from './text-editing';

/**
 * The second text has a data-text without the "ZELBO." prefix, so it must never get a button. That
 * is why the later count is 1 and not 2.
 */
@Component({
  selector: 'core-text-host',
  imports: [KeyValueEditorDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (isShown()) {
      <h2 coreKeyValueEditor="ZELBO.home.title">Welcome</h2>
    }
    <p data-text="Words of a record">Words of a record</p>
  `,
})
class TextHostComponent {
  readonly isShown = signal(false);
}

it('adds edit buttons to texts while editing is on', async () => {
  const { network, store } = startSession([]);
  store.dispatch(LoginCheckFailure());
  const editors = TestBed.inject(EntityInformationService);
  const fixture = TestBed.createComponent(TextHostComponent);
  // The function calls inject() and effect(), so it needs an injection context. Its callback would
  // run before a reload, which a saved text triggers.
  TestBed.runInInjectionContext(() => offerTextEditing(() => Promise.resolve()));
  const page = fixture.nativeElement as HTMLElement;
  const buttons = () => page.querySelectorAll('button');
  // Rendering comes first, then the tick runs the effect that starts or stops the observer, and
  // the frames give the scheduled placing of buttons time to run.
  const settle = async () => {
    await fixture.whenStable();
    TestBed.tick();
    for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
  };

  editors.isKVEditorOn$.next(true);
  fixture.componentInstance.isShown.set(true);
  await settle();
  expect(buttons()).toHaveLength(0);

  fixture.componentInstance.isShown.set(false);
  editors.isEditable$.next(true);
  await settle();
  expect(buttons()).toHaveLength(0);
  // Texts that appear later are editable too.
  fixture.componentInstance.isShown.set(true);
  // Only the mutation observer can notice this heading, as it was absent when editing came on.
  await settle();
  expect(buttons()).toHaveLength(1);

  buttons()[0].click();
  await vi.waitFor(() => expect(document.querySelector('textarea')).not.toBeNull());
  const text = document.querySelector('textarea') as HTMLTextAreaElement;
  text.value = 'Good morning';
  document.querySelector<HTMLElement>('core-key-value-editor-modal .btn-primary')?.click();
  // The request is left unanswered, so the dialog does not report a save and no reload is
  // scheduled.
  const { request } = await vi.waitFor(() =>
    network.expectOne(({ url }) => url.endsWith('/entity-information/save-text')),
  );
  expect(request.body.toString()).toContain('key=ZELBO.home.title&value=Good%20morning');

  editors.isKVEditorOn$.next(false);
  await settle();
  expect(buttons()).toHaveLength(0);
});
