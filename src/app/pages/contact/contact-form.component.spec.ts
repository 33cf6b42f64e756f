/*
 * Checks the order of the contact reasons without rendering the form, on labels with mixed case, a
 * null and an empty text.
 */
import { TestBed } from '@angular/core/testing';
import { ContactService } from '@core/content/contact.service';
import { startSession } from '@core/session/session.testing';
import { of } from 'rxjs';
import { ContactFormComponent } from './contact-form.component';

it('sorts the reasons by label, with empty labels last', () => {
  // A subclass can read the protected `reasons`; the id in front shows which entry is which.
  class Form extends ContactFormComponent {
    readonly labels = () => this.reasons().map(({ id, label }) => id + label);
  }
  startSession([]);
  const labels = ['Prix', null, 'carte', 'Avis', 'Carte', ''];
  vi.spyOn(TestBed.inject(ContactService), 'getSuggestionProgramReason').mockReturnValue(
    of(labels.map((label, index) => ({ id: String(index), suggestion_reason: { label } }))),
  );
  const form = TestBed.runInInjectionContext(() => new Form());
  // "carte" and "Carte" compare as equal, so they keep their incoming order, 2 before 4.
  expect(form.labels()).toEqual(['3Avis', '2carte', '4Carte', '0Prix', '1', '5']);
});
