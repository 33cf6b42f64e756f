/*
 * Runs the text field, the error line and the checkbox together in one host component with real
 * form controls. `setUp` builds the host with a small English catalogue, and the tests then act on
 * the page's elements and compare the error line or the control's value.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { CheckboxFieldComponent } from './checkbox/checkbox-field.component';
import { FormErrorsComponent } from './errors/form-errors.component';
import { TextFieldComponent } from './text/text-field.component';

@Component({
  imports: [CheckboxFieldComponent, FormErrorsComponent, ReactiveFormsModule, TextFieldComponent],
  template: `
    <app-forms-text-field [formControl]="name" />
    <app-forms-errors [control]="name" [showCustomErrorMessage]="custom()" />
    <app-forms-checkbox-field [formControl]="news" [returnValueType]="type()" />
  `,
})
class HostComponent {
  /**
   * Empty and required, so it is invalid from the start, before anybody types.
   */
  readonly name = new FormControl('', Validators.required);
  /**
   * Starts as null, which leaves the box unticked, so the first click ticks it.
   */
  readonly news = new FormControl<unknown>(null);
  readonly custom = signal(false);
  readonly type = signal('boolean');
}

async function setUp() {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const translations = TestBed.inject(TranslateService);
  // Only `required` and `invalid` have texts. Other error names have none, which is what the table
  // below relies on.
  translations.setTranslation('en', {
    ZELBO: { forms: { errors: { required: 'Fill this in', invalid: 'Not right' } } },
  });
  translations.use('en');
  const fixture = TestBed.createComponent(HostComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  // A function, so each call reads the line as it is at that moment.
  const line = () => page.querySelector('app-forms-errors')?.textContent.trim();
  return { fixture, page, line, host: fixture.componentInstance };
}

describe("the client's fields", () => {
  it('speak from the first key, of the first error, in the words that it has', async () => {
    const { fixture, page, line, host } = await setUp();
    // The control is already invalid but not yet touched, so the line stays empty.
    expect(line()).toBe('');
    // `keyup` makes the text field report itself touched, without a blur. The control stays
    // touched for the table that follows.
    page.querySelector('input')?.dispatchEvent(new Event('keyup', { bubbles: true }));
    await fixture.whenStable();
    expect(line()).toBe('Fill this in');

    // Row one skips the message key and shows its text for the rule. Rows two and three differ
    // only in the flag: without it an unknown error gets the general text, with it the error's own
    // value. In row four the catalogue text wins over that value, even with the flag on.
    const errorsAndLines: [Record<string, unknown>, boolean, string][] = [
      [{ webSettingsRuleMessage: 'Letters', webSettingsRule: true }, false, 'Letters'],
      [{ showCustomErrorMessage: 'Too young', required: true }, false, 'Not right'],
      [{ showCustomErrorMessage: 'Too young', required: true }, true, 'Too young'],
      [{ required: 'Own words' }, true, 'Fill this in'],
    ];
    for (const [errors, custom, expected] of errorsAndLines) {
      host.custom.set(custom);
      // Replaces the validator's result directly; no value changes afterwards, so validation
      // doesn't run again and overwrite it.
      host.name.setErrors(errors);
      await fixture.whenStable();
      expect(line()).toBe(expected);
    }
  });

  it.each([
    ['boolean', [true, false]],
    ['number', [1, 0]],
  ])('a tick box gives a %s', async (type, expected) => {
    const { fixture, page, host } = await setUp();
    host.type.set(type);
    await fixture.whenStable();
    // One click for each expected value: the first ticks the box, the second clears it. The
    // control is read right after the click, as the change arrives synchronously.
    const given = expected.map(() => {
      page.querySelector<HTMLInputElement>('[type=checkbox]')?.click();
      return host.news.value;
    });
    expect(given).toEqual(expected);
  });
});
