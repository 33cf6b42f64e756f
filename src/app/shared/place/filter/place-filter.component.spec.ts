/*
 * Checks what the place search emits for a typed text. The ids of the found places are joined, so
 * `12` means both places, and an empty string means that an empty list was emitted.
 */
import { inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import type { VensaPlace } from '@core/places/ticket-shop/place.model';
import { PlaceFilterComponent } from './place-filter.component';

/**
 * The second place has no description, so the search also has to cope with a missing text.
 */
const places: VensaPlace[] = [
  { id: '1', name: 'Parc de l’Été', type: 'PARC', description: 'Sept toboggans' },
  { id: '2', name: 'Waterland', type: 'PARC' },
];

describe('PlaceFilterComponent', () => {
  // The text is not trimmed: ` land` with its space is not part of `Waterland`. Accents count, so
  // `ete` does not find `Été`.
  it.each([
    ['', '12'],
    ['WATER', '2'],
    ['toboggans', '1'],
    [' land', ''],
    ['été', '1'],
    ['ete', ''],
  ])('finds by "%s": "%s"', async (text, expected) => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const heard: string[] = [];
    const fixture = TestBed.createComponent(PlaceFilterComponent, {
      bindings: [
        inputBinding('places', () => places),
        outputBinding<readonly VensaPlace[]>('filterred', (found) =>
          heard.push(found.map(({ id }) => id).join('')),
        ),
      ],
    });
    await fixture.whenStable();
    const page = fixture.nativeElement as HTMLElement;
    const field = page.querySelector('input');
    // Setting `value` from code fires no event, so the next line sends `input` to bring the text
    // into the form.
    if (field) field.value = text;
    field?.dispatchEvent(new Event('input'));
    expect(heard).toEqual([]);
    page.querySelector('form')?.dispatchEvent(new Event('submit'));
    expect(heard).toEqual([expected]);
  });
});
