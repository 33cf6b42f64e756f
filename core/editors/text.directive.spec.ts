/*
 * Checks how a translated text is put into its element: allowed markup is kept, parameters are
 * escaped, and the element's own content stays behind the text. One host component goes through
 * several keys, so each step also shows that the previous text was fully replaced.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { startSession } from '../session/session.testing';
import { TextDirective } from './text.directive';

@Component({
  selector: 'core-text-host',
  imports: [TextDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: ` <p [coreText]="key()" [params]="{ name: name() }"><b>!</b></p> `,
})
class TextHostComponent {
  readonly key = signal('hello');
  readonly name = signal('<i>An</i>');
}

it('shows a translated text and its markup, and escapes parameters', async () => {
  startSession([]);
  const translations = TestBed.inject(TranslateService);
  const fixture = TestBed.createComponent(TextHostComponent);
  const shown = async () => {
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    // The directive leaves an empty comment node as the end mark of its text. It is cut out here
    // to keep the expected strings readable.
    return Array.from(page.querySelectorAll('p'), ({ innerHTML }) =>
      innerHTML.replace('<!---->', ''),
    );
  };
  expect(await shown()).toEqual(['hello<b>!</b>']);

  // Sanitizing drops the onclick but keeps the link. The name is escaped before it is inserted, so
  // its <i> shows as characters.
  const hello = 'Hi <a href="/{{name}}" onclick="go()">{{name}}</a>';
  translations.setTranslation('en', { hello, bye: 'Bye {{name}}', less: '1 < 2 & 3' });
  translations.use('en');
  expect(await shown()).toEqual([
    'Hi <a href="/&lt;i&gt;An&lt;/i&gt;">&lt;i&gt;An&lt;/i&gt;</a><b>!</b>',
  ]);

  fixture.componentInstance.key.set('bye');
  expect(await shown()).toEqual(['Bye &lt;i&gt;An&lt;/i&gt;<b>!</b>']);
  // Neither "<" nor "&" starts a tag or entity here, as a space follows each. The text is inserted
  // as plain text, and innerHTML shows it escaped.
  fixture.componentInstance.key.set('less');
  expect(await shown()).toEqual(['1 &lt; 2 &amp; 3<b>!</b>']);

  // Browsers that translate the page replace each text.
  const text = (fixture.nativeElement as HTMLElement).querySelector('p')?.firstChild;
  const translated = document.createElement('font');
  translated.textContent = 'One is less than two';
  // The directive's own text node is now gone. The next update must clear whatever stands before
  // its end mark, or the <font> would remain beside the new text.
  text?.replaceWith(translated);
  fixture.componentInstance.key.set('bye');
  expect(await shown()).toEqual(['Bye &lt;i&gt;An&lt;/i&gt;<b>!</b>']);
});
