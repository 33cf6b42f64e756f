/*
 * Follows one text marked by the directive from edit button to save request. The button needs both
 * the editing switch and the member's rights, so the test turns these on one after the other, and
 * finally switches editing off to see the button go.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LoginCheckFailure } from '../session/login.actions';
import { startSession } from '../session/session.testing';
import { EntityInformationService } from './entity-information.service';
import { KeyValueEditorDirective } from './key-value-editor.directive';

@Component({
  selector: 'core-text-host',
  imports: [KeyValueEditorDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `<h2 coreKeyValueEditor="ZELBO.home.title">Welcome</h2>`,
})
class TextHostComponent {}

it('lets editors change a text where it stands, while they have texts switched on', async () => {
  const { network, store } = startSession([]);
  store.dispatch(LoginCheckFailure());
  const editors = TestBed.inject(EntityInformationService);
  const fixture = TestBed.createComponent(TextHostComponent);
  const button = () => (fixture.nativeElement as HTMLElement).querySelector('button');
  const frame = () => new Promise((resolve) => requestAnimationFrame(resolve));

  editors.isKVEditorOn$.next(true);
  await fixture.whenStable();
  // Buttons are placed in an animation frame, so a check before it would pass even if one were
  // about to appear.
  await frame();
  expect(button()).toBeNull();

  editors.isEditable$.next(true);
  await fixture.whenStable();
  await frame();
  button()?.click();
  // The dialog's code is imported on the first press, so the textarea appears some time after the
  // click.
  await vi.waitFor(() => expect(document.querySelector('textarea')).not.toBeNull());
  const text = document.querySelector('textarea') as HTMLTextAreaElement;
  text.value = 'Good morning';
  document.querySelector<HTMLElement>('core-key-value-editor-modal .btn-primary')?.click();
  const { request } = await vi.waitFor(() =>
    network.expectOne(({ url }) => url.endsWith('/entity-information/save-text')),
  );
  // The body is form-encoded: the space in "Good morning" becomes %20.
  expect(request.body.toString()).toContain('key=ZELBO.home.title&value=Good%20morning');

  editors.isKVEditorOn$.next(false);
  await fixture.whenStable();
  expect(button()).toBeNull();
});
