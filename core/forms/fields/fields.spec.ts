/*
 * Drives the fields through their native inputs and lists as a user would, and through a real
 * `FormControl` as a form would, then compares both sides. Each test renders a small host
 * component with `setUp`; `find` and `enter` work on the DOM of its fixture. The view follows a
 * write only after `fixture.whenStable()`, whereas the control already has its new value when an
 * event's handlers return. Expected texts such as 'Obligatoire' and 'novembre' are French, the
 * language `setUp` selects.
 */
import { Component, signal, type Type } from '@angular/core';
import { TestBed, type ComponentFixture } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { SetLangSuccess } from '../../languages/lang.actions';
import { LANG_LIST } from '../../programme/language.model';
import { APP_REDUCERS } from '../../startup/app-reducers';
import { DefaultCheckboxFieldComponent } from './checkbox-field.component';
import { DefaultDateFieldComponent } from './date-field.component';
import { DefaultFormErrorsComponent } from '../form-errors.component';
import { DefaultNumberFieldComponent } from './number-field.component';
import { DefaultPasswordFieldComponent } from './password-field.component';
import { DefaultPhoneFieldComponent } from './phone-field.component';
import { DefaultRadioButtonComponent, DefaultRadioFieldComponent } from './radio-field.component';
import { DefaultSelectFieldComponent } from './select-field.component';
import { DefaultTextFieldComponent } from './text-field.component';
import { DefaultTextareaFieldComponent } from './textarea-field.component';

/**
 * Default element type of `find`, so that tests read `value` and `disabled` of inputs and lists
 * alike without a cast.
 */
type Box = HTMLInputElement | HTMLSelectElement;

/**
 * Hosts inherit one control that starts as null and is required. It is therefore invalid from the
 * start, and errors depend only on whether it was touched.
 */
class Host {
  readonly control = new FormControl<unknown>(null, Validators.required);
}

/**
 * Only one case is rendered at a time, so the id `box` stays unique. The label stands outside the
 * switch and has to find the native input of whichever field is shown. The select offers 12, 7 and
 * an empty entry because a native list can't take a value it has no option for.
 */
@Component({
  imports: [
    DefaultCheckboxFieldComponent,
    DefaultFormErrorsComponent,
    DefaultNumberFieldComponent,
    DefaultPasswordFieldComponent,
    DefaultSelectFieldComponent,
    DefaultTextFieldComponent,
    DefaultTextareaFieldComponent,
    ReactiveFormsModule,
  ],
  template: `
    <label for="box">Label</label>
    @switch (kind()) {
      @case ('text') {
        <core-forms-text-field id="box" [formControl]="control" />
      }
      @case ('textarea') {
        <core-forms-textarea-field id="box" [formControl]="control" />
      }
      @case ('number') {
        <core-forms-number-field id="box" [formControl]="control" />
      }
      @case ('password') {
        <core-forms-password-field id="box" [formControl]="control" />
      }
      @case ('select') {
        <core-forms-select-field id="box" [formControl]="control">
          <option value="">-</option>
          <option value="12">Twelve</option>
          <option value="7">Seven</option>
        </core-forms-select-field>
      }
      @case ('checkbox') {
        <core-forms-checkbox-field id="box" [formControl]="control">Yes</core-forms-checkbox-field>
      }
    }
    <core-forms-errors [control]="control" />
  `,
})
class FieldHostComponent extends Host {
  /**
   * Switching the kind replaces the field but keeps the control, so the new field has to take over
   * the control's state.
   */
  readonly kind = signal('text');
}

/**
 * The two values differ in type only: the bound one is the number 1, the plain attribute the
 * string '1'. The log receives whatever reaches a listener of `change`, including a native event
 * if one got through.
 */
@Component({
  imports: [DefaultRadioButtonComponent, DefaultRadioFieldComponent, ReactiveFormsModule],
  template: `
    <core-forms-radio-field [formControl]="control" (change)="log.push($event)">
      <core-forms-radio-button name="choice" [value]="1">One</core-forms-radio-button>
      <core-forms-radio-button name="choice" value="1">Text</core-forms-radio-button>
    </core-forms-radio-field>
  `,
})
class RadioHostComponent extends Host {
  readonly log: unknown[] = [];
}

/**
 * The years are picked for the leap year rule: 2000 is a leap year, while 1900 is not, being
 * divisible by 100 but not by 400.
 */
@Component({
  imports: [DefaultDateFieldComponent, ReactiveFormsModule],
  template: `
    <core-forms-date-field
      [formControl]="control"
      [availableYears]="['1900', '1985', '2000']"
      [outputFormat]="outputFormat()"
    />
  `,
})
class DateHostComponent extends Host {
  readonly outputFormat = signal('DD/MM/YYYY');
}

@Component({
  imports: [DefaultPhoneFieldComponent, ReactiveFormsModule],
  template: `<core-forms-phone-field id="box" [formControl]="control" />`,
})
class PhoneHostComponent extends Host {}

/**
 * Translations are registered before `use`, and the store gets its language before the component
 * exists, so the first rendering already has both. The returned fixture is stable.
 */
async function setUp<T>(host: Type<T>) {
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), provideStore(APP_REDUCERS)],
  });
  const translations = TestBed.inject(TranslateService);
  translations.setTranslation('fr', {
    ZELBO: { forms: { errors: { required: 'Obligatoire', invalid: 'Incorrect' } } },
  });
  translations.use('fr');
  TestBed.inject(Store).dispatch(SetLangSuccess(LANG_LIST[0]));
  const fixture = TestBed.createComponent(host);
  await fixture.whenStable();
  return { fixture, host: fixture.componentInstance };
}

function find<T extends HTMLElement = Box & HTMLElement>(
  { nativeElement }: ComponentFixture<unknown>,
  selector: string,
): T {
  // Throws instead of returning null, so a wrong selector fails with its own name and not later at
  // a property access.
  const element = (nativeElement as HTMLElement).querySelector<T>(selector);
  if (!element) throw new Error(`No ${selector}`);
  return element;
}

/**
 * Setting `value` from a script fires no event, hence the one dispatched by hand. Resolves once
 * the view has settled.
 */
async function enter(fixture: ComponentFixture<unknown>, selector: string, value: string) {
  const box = find(fixture, selector);
  box.value = value;
  box.dispatchEvent(new Event('change', { bubbles: true }));
  await fixture.whenStable();
}

describe('fields of a form', () => {
  it.each(['text', 'textarea', 'number', 'password', 'select'])(
    'a %s field passes texts both ways and says what is wrong once it was left',
    async (kind) => {
      const { fixture, host } = await setUp(FieldHostComponent);
      host.kind.set(kind);
      await fixture.whenStable();
      const box = find(fixture, '#box');
      // The browser resolves `for="box"` to a labelable element only, so this fails if the id
      // stays on the field's host tag.
      expect(find<HTMLLabelElement>(fixture, 'label').control).toBe(box);

      host.control.setValue(12);
      await fixture.whenStable();
      expect(box.value).toBe('12');
      await enter(fixture, '#box', '7');
      expect(host.control.value).toBe('7');
      // Writes the same 12 as before while the box shows 7. This works because `writeValue` wraps
      // each value in a new object; a signal holding the bare 12 would see no change and leave the
      // 7 in place.
      host.control.setValue(12);
      await fixture.whenStable();
      expect(box.value).toBe('12');

      // The empty text breaks the required rule at once, but the message waits for the blur that
      // marks the control as touched.
      await enter(fixture, '#box', '');
      const line = find<HTMLElement>(fixture, 'core-forms-errors');
      expect(line.textContent.trim()).toBe('');
      box.dispatchEvent(new Event('blur'));
      await fixture.whenStable();
      expect(line.textContent.trim()).toBe('Obligatoire');
      // Screen readers announce the message only if the input refers to the id of the very element
      // that holds it.
      expect(box.getAttribute('aria-describedby')).toBe(line.querySelector('span')?.id);

      host.control.disable();
      await fixture.whenStable();
      expect(box.disabled).toBe(true);
    },
  );

  it('a checkbox accepts any value and returns a boolean', async () => {
    const { fixture, host } = await setUp(FieldHostComponent);
    host.kind.set('checkbox');
    // Looked up anew at each call: right after `kind.set` the text input still has this id, and
    // the checkbox replaces it during the first wait of the loop.
    const box = () => find<HTMLInputElement>(fixture, '#box');
    for (const [written, checked] of [
      [1, true],
      [0, false],
      ['a', true],
      ['', false],
    ]) {
      host.control.setValue(written);
      await fixture.whenStable();
      expect(box().checked).toBe(checked);
    }
    // The last value written was the empty string, so the box is unchecked and a click has to
    // yield true.
    box().click();
    expect(host.control.value).toBe(true);
  });

  it('a radio group compares strictly, and emits values only', async () => {
    const { fixture, host } = await setUp(RadioHostComponent);
    const [one, text] = (fixture.nativeElement as HTMLElement).querySelectorAll('input');
    host.control.setValue(1);
    await fixture.whenStable();
    expect([one.checked, text.checked]).toEqual([true, false]);
    text.click();
    await fixture.whenStable();
    // A single log entry shows two things: writing 1 from the form emitted nothing, and the click
    // emitted '1' without the native event beside it.
    expect([host.control.value, text.checked, host.log]).toEqual(['1', true, ['1']]);
    // The form must be able to take the choice back after a click.
    host.control.setValue(1);
    await fixture.whenStable();
    expect(one.checked).toBe(true);
  });

  describe('date field', () => {
    const lists = ['day', 'month', 'year'];
    // The host gives the field no id, so the ids of the lists are just a hyphen and the part.
    const shown = (fixture: ComponentFixture<unknown>) =>
      lists.map((part) => find(fixture, `#-${part}`).value);

    it.each([
      ['DD/MM/YYYY', '15/03/1985'],
      ['YYYY-MM-DD', '1985-03-15'],
    ])('returns %s once all parts are selected, in any order', async (format, expected) => {
      const { fixture, host } = await setUp(DateHostComponent);
      host.outputFormat.set(format);
      await enter(fixture, '#-year', '1985');
      await enter(fixture, '#-day', '15');
      // With the year and day chosen but no month, the control stays null. It counts as touched
      // already, although no list has lost the focus.
      expect([host.control.value, host.control.touched]).toEqual([null, true]);
      expect(host.control.errors).toEqual({ required: true });
      await enter(fixture, '#-month', '03');
      expect([host.control.value, host.control.errors]).toEqual([expected, null]);
    });

    it.each([
      ['2000', '02', 29],
      ['1900', '02', 28],
      ['1985', '04', 30],
      ['1985', '12', 31],
    ])('offers the days of %s-%s', async (year, month, days) => {
      const { fixture, host } = await setUp(DateHostComponent);
      // The day comes first, so that the later choices shorten the list beneath a selected 31. For
      // February 2000 the list ends at 29: the day is cleared and the value is null. In December
      // the 31 survives and gives '31/12/1985'.
      await enter(fixture, '#-day', '31');
      await enter(fixture, '#-month', month);
      await enter(fixture, '#-year', year);
      // The first entry is the placeholder.
      expect(find(fixture, '#-day').children).toHaveLength(days + 1);
      expect(host.control.value).toBe(days === 31 ? `31/${month}/${year}` : null);
      expect(shown(fixture)[0]).toBe(days === 31 ? '31' : '');
    });

    it('announces that it is required, and counts as touched once all lists are left', async () => {
      const { fixture, host } = await setUp(DateHostComponent);
      const [day, month, year] = lists.map((part) => find(fixture, `#-${part}`));
      // `relatedTarget` is the element that receives the focus. Moving from day to month stays
      // inside the field and must not count as leaving; null means the focus went elsewhere.
      const leave = (list: Node, relatedTarget: Node | null) =>
        list.dispatchEvent(new FocusEvent('focusout', { bubbles: true, relatedTarget }));
      expect([day, month, year].map(({ ariaRequired }) => ariaRequired)).toEqual(
        Array(3).fill('true'),
      );
      leave(day, month);
      expect(host.control.touched).toBe(false);
      leave(year, null);
      expect(host.control.touched).toBe(true);
    });

    it("shows the form's value, and returns null for an incomplete date", async () => {
      const { fixture, host } = await setUp(DateHostComponent);
      host.control.setValue('07/11/1985');
      await fixture.whenStable();
      expect(shown(fixture)).toEqual(['07', '11', '1985']);
      expect(find<HTMLSelectElement>(fixture, '#-month').selectedOptions[0].text).toBe('novembre');
      // Clearing one part of a complete date has to withdraw the whole value, not leave the old
      // one in the form.
      await enter(fixture, '#-month', '');
      expect(host.control.value).toBeNull();
      host.control.setValue('');
      await fixture.whenStable();
      expect(shown(fixture)).toEqual(['', '', '']);
    });
  });

  // The same digits give different numbers by country: '0470 12 34 56' is +33470123456 for France
  // and +32470123456 once Belgium is chosen. The first entry is one digit short, hence the null.
  it('a phone field returns valid numbers of the selected country only', async () => {
    const { fixture, host } = await setUp(PhoneHostComponent);
    const given: unknown[] = [];
    host.control.valueChanges.subscribe((value) => given.push(value));
    await enter(fixture, '#box', '047012345');
    await enter(fixture, '#box', '0470 12 34 56');
    await enter(fixture, 'select', 'BE');
    expect(given).toEqual([null, '+33470123456', '+32470123456']);

    // Writing a spaced number makes the field report the compact form back to the control. The
    // list returns from Belgium to France, as the written number decides the country again.
    host.control.setValue('+33 6 12 34 56 78');
    await fixture.whenStable();
    expect(host.control.value).toBe('+33612345678');
    expect([find(fixture, 'select').value, find(fixture, '#box').value]).toEqual([
      'FR',
      '6 12 34 56 78',
    ]);
    // An unparsable number stays as it is.
    host.control.setValue('ask my wife');
    // Writing reports nothing when parsing fails, whereas the same text typed by a user would give
    // null.
    expect(host.control.value).toBe('ask my wife');
  });
});
