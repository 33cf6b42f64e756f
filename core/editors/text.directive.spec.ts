import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { startSession } from '../session/session.testing';
import { TextDirective } from './text.directive';

@Component({
  selector: 'core-text-host',
  imports: [TextDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <p [coreText]="key()" [params]="{ name: name() }"><b>!</b></p>
    <p [coreText]="key()" [params]="{ name: name() }" markup></p>
  `,
})
class TextHostComponent {
  readonly key = signal('hello');
  readonly name = signal('<i>An</i>');
}

it('shows a translated text, as HTML only with `markup`, and always escapes parameters', async () => {
  startSession([]);
  const translations = TestBed.inject(TranslateService);
  const fixture = TestBed.createComponent(TextHostComponent);
  const shown = async () => {
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    return Array.from(page.querySelectorAll('p'), ({ innerHTML }) => innerHTML);
  };
  expect(await shown()).toEqual(['hello<b>!</b>', 'hello']);

  const hello = 'Hi <a href="/{{name}}" onclick="go()">{{name}}</a>';
  translations.setTranslation('en', { hello, bye: 'Bye' });
  translations.use('en');
  expect(await shown()).toEqual([
    'Hi &lt;a href="/&lt;i&gt;An&lt;/i&gt;" onclick="go()"&gt;&lt;i&gt;An&lt;/i&gt;&lt;/a&gt;<b>!</b>',
    'Hi <a href="/&lt;i&gt;An&lt;/i&gt;">&lt;i&gt;An&lt;/i&gt;</a>',
  ]);

  fixture.componentInstance.key.set('bye');
  expect(await shown()).toEqual(['Bye<b>!</b>', 'Bye']);
});
