/*
 * Drives the field component through a real reactive form in a small host and checks both
 * directions: what the form writes must appear in the box, and what DOM events deliver must reach
 * the control. `setUp` writes the settings into the host's signals, waits for a stable view and
 * hands out helpers. Tests change a DOM property before they call `fire`, because a dispatched
 * `input` or `change` alters nothing by itself. After a change to the control they await
 * `whenStable` before reading the page.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { InputErrorPipe } from './input-error.pipe';
import type { InputTypes } from './input-types';
import { OInputComponent } from './o-input.component';

@Component({
  imports: [InputErrorPipe, OInputComponent, ReactiveFormsModule],
  template: `
    <form [formGroup]="form">
      <core-o-input
        id="city"
        name="city"
        label="City"
        formControlName="field"
        [placeholder]="placeholder()"
        [type]="type()"
        [multiple]="multiple()"
        [options]="options()"
        [optionValueProperty]="property()"
        optionLabelProperty="label"
        [convertBooleanToInteger]="integers()"
        [canRevealPassword]="type() === 'password'"
        [error]="form.controls.field.errors | inputerror: 'errors'"
      />
    </form>
  `,
})
class HostComponent {
  readonly form = new FormGroup({ field: new FormControl<unknown>(null, Validators.required) });
  readonly type = signal<`${InputTypes}`>('text');
  readonly placeholder = signal('');
  readonly multiple = signal(false);
  readonly options = signal<unknown[] | undefined>(undefined);
  readonly property = signal<string | undefined>(undefined);
  readonly integers = signal(false);
}

async function setUp(settings: Partial<Record<keyof HostComponent, unknown>> = {}) {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const translations = TestBed.inject(TranslateService);
  // Only `required` has a text. Another key comes out as the key itself, which the check of
  // `serverError` relies on.
  translations.setTranslation('en', { errors: { required: 'Fill this in' } });
  translations.use('en');
  const fixture = TestBed.createComponent(HostComponent);
  const host = fixture.componentInstance;
  for (const [name, value] of Object.entries(settings)) {
    // The signals hold different types, hence the cast to one of them. `form` is no signal: given
    // as a setting, it would fail here for lack of `set`.
    (host[name as 'type'] as { set(value: unknown): void }).set(value);
  }
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const find = <T extends HTMLElement = HTMLInputElement>(selector: string) => {
    const element = page.querySelector<T>(selector);
    if (!element) throw new Error(`No ${selector} in ${page.innerHTML}`);
    return element;
  };
  const fire = async (element: HTMLElement, ...events: string[]) => {
    events.forEach((event) => element.dispatchEvent(new Event(event, { bubbles: true })));
    await fixture.whenStable();
  };
  return { fixture, page, find, fire, field: host.form.controls.field, host };
}

const people = [
  { id: 0, label: 'Nobody' },
  { id: 3, label: 'Three' },
];

describe('OInputComponent', () => {
  it('connects its label, and shows the error after blur', async () => {
    const { find, fire, field, page } = await setUp();
    const box = find('input');
    expect(find<HTMLLabelElement>('label').control).toBe(box);

    box.value = 'Gent';
    await fire(box, 'input');
    expect(field.value).toBe('Gent');
    box.value = '';
    await fire(box, 'input');
    // The emptied control already has its `required` error, but `shownError` returns null until
    // the field is touched.
    expect(page.querySelector('.field-error')).toBeNull();

    await fire(box, 'blur');
    expect(field.touched).toBe(true);
    expect(find('.field-error').textContent).toBe('Fill this in');
    expect(box.getAttribute('aria-invalid')).toBe('true');
    expect(box.getAttribute('aria-describedby')).toBe(find('.field-error').id);
  });

  it('updates when the form changes the control', async () => {
    const { fixture, find, fire, field } = await setUp();
    const box = find('input');
    await fire(box, 'blur');
    box.value = 'typed';
    await fire(box, 'input');

    // `reset` also marks the control as untouched. The error further down still shows, because the
    // component's own `touched` stays true while the control is the same.
    field.reset();
    await fixture.whenStable();
    expect(box.value).toBe('');

    field.setValue('Gent');
    // Must follow `setValue`, which runs the validators and would overwrite errors set by hand.
    field.setErrors({ serverError: true });
    await fixture.whenStable();
    expect(find('.field-error').textContent).toBe('errors.serverError');

    field.disable();
    await fixture.whenStable();
    expect(box.disabled).toBe(true);
  });

  // `choose` passes the option's value if it counts as true, otherwise the event, from which the
  // box's text is read. So id 3 arrives as the number 3, but id 0 as the text '0'. Plain texts
  // have no value property and also go through the event.
  it.each<[string, Parameters<typeof setUp>[0], string, unknown]>([
    ['a number', { property: 'id' }, '3', 3],
    ['no number that counts as nothing', { property: 'id' }, '0', '0'],
    ['a plain text', { options: ['a', 'b'] }, 'b', 'b'],
  ])('a radio group returns %s, on change only', async (_, settings, text, value) => {
    const { fixture, find, fire, field } = await setUp({
      type: 'radio',
      multiple: true,
      options: people,
      ...settings,
    });
    const box = find(`input[value="${text}"]`);
    await fire(box, 'focus', 'keyup');
    expect(field.value).toBeNull();
    box.checked = true;
    await fire(box, 'change');
    expect(field.value).toBe(value);
    expect(box.checked).toBe(true);

    field.reset();
    await fixture.whenStable();
    expect(box.checked).toBe(false);
  });

  it("a select box shows the form's value, or its empty option", async () => {
    const { fixture, find, fire, field } = await setUp({
      type: 'select',
      options: people,
      property: 'id',
      placeholder: 'Choose',
    });
    const list = find<HTMLSelectElement>('select');
    expect(list.selectedOptions[0].text).toBe('Choose');

    // Options are compared with `===`: the text '3' matches none of them, the number 3 does.
    field.setValue('3');
    await fixture.whenStable();
    expect(list.selectedOptions[0].text).toBe('Choose');
    field.setValue(3);
    await fixture.whenStable();
    expect(list.selectedOptions[0].text).toBe('Three');

    // Index 0 is the empty option, so `chooseEntry` subtracts 1: index 1 is `people[0]` with id 0.
    // The form gets the text '0' from the list, while `shown` remembers the number and keeps the
    // entry selected.
    list.selectedIndex = 1;
    await fire(list, 'change');
    expect([field.value, list.selectedIndex]).toEqual(['0', 1]);
    list.selectedIndex = 0;
    await fire(list, 'change');
    expect(field.value).toBe('');
  });

  // Only 1, '1', 'true' and true count as ticked. With `integers` the result goes through
  // `Number`, so '1' becomes 1 and not true.
  it.each([
    [false, 1, true],
    [false, '1', true],
    [false, 'true', true],
    [false, 2, false],
    [false, 'yes', false],
    [false, null, false],
    [true, '1', 1],
  ])('a checkbox (integers: %s) converts %s to %s', async (integers, written, taken) => {
    const { fixture, find, fire, field } = await setUp({ type: 'checkbox', integers });
    field.setValue(written);
    await fixture.whenStable();
    const box = find('input');
    expect(box.checked).toBe(Boolean(taken));
    // Writing converts for display only: the control keeps the value as written until a `change`
    // event replaces it with the converted one.
    await fire(box, 'keyup', 'input');
    expect(field.value).toBe(written);
    await fire(box, 'change');
    expect(field.value).toBe(taken);
  });

  it('unticks the checkbox of an option', async () => {
    const { find, fire, field } = await setUp({
      type: 'checkbox',
      options: people,
      property: 'id',
    });
    const box = find('input[value="3"]');
    box.checked = true;
    await fire(box, 'change');
    // The value belongs to the option, so `onChanged` skips `formatValue`, which would turn 3 into
    // false.
    expect(field.value).toBe(3);
    box.checked = false;
    await fire(box, 'change');
    expect([field.value, box.checked]).toEqual([false, false]);
  });

  it('shows a star if the control is required', async () => {
    const { fixture, find, page, field } = await setUp();
    const marks = () => [
      Boolean(page.querySelector('.field-required')),
      find('input').getAttribute('aria-required'),
    ];
    expect(marks()).toEqual([true, 'true']);
    field.clearValidators();
    field.updateValueAndValidity();
    await fixture.whenStable();
    expect(marks()).toEqual([false, 'false']);
  });

  it('shows the error of a control that is marked as touched', async () => {
    const { fixture, find, host } = await setUp();
    // No blur reaches the component, so its own `touched` stays false and the control's flag alone
    // brings up the error.
    host.form.markAllAsTouched();
    await fixture.whenStable();
    expect(find('.field-error').textContent).toBe('Fill this in');
  });

  it('toggles the visibility of the password', async () => {
    const { find, fire } = await setUp({ type: 'password' });
    const types: string[] = [];
    for (let press = 0; press < 3; press++) {
      // Read before the click: the three entries show the state at the start, after one click and
      // after two.
      types.push(find('.field-box input').type);
      await fire(find('button'), 'click');
    }
    expect(types).toEqual(['password', 'text', 'password']);
  });
});
