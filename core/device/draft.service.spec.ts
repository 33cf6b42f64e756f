import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup } from '@angular/forms';
import { of, Subject } from 'rxjs';
import { DraftService } from './draft.service';

describe('DraftService', () => {
  const open = () => {
    const form = new FormGroup({ text: new FormControl(''), password: new FormControl('') });
    TestBed.inject(DraftService).follow('letter', form);
    return form;
  };

  it('keeps input without passwords until it is sent', () => {
    const drafts = TestBed.inject(DraftService);
    open().setValue({ text: 'Hello', password: 'secret' });
    const returned = open();
    expect(returned.value).toEqual({ text: 'Hello', password: '' });
    // Its errors show, but not those of empty fields.
    const { text, password } = returned.controls;
    expect([text.touched, password.touched]).toEqual([true, false]);

    const refused = new Subject();
    refused.pipe(drafts.sending('letter')).subscribe({ error: () => undefined });
    expect(open().value.text).toBe('');
    refused.error('refused');
    expect(open().value.text).toBe('Hello');

    new Subject().pipe(drafts.sending('letter')).subscribe();
    expect(open().value.text).toBe('');
  });

  it('takes typed text into another language, but no ids', () => {
    const drafts = TestBed.inject(DraftService);
    const open = () => {
      const form = new FormGroup({
        letter: new FormGroup({ text: new FormControl(''), suggestionReason: new FormControl('') }),
        31: new FormControl<string | number | null>(null),
        32: new FormControl(''),
        holders: new FormControl<object[]>([]),
      });
      drafts.follow('letter', form);
      return form;
    };
    const holders = [{ line: 5 }];
    const letter = { text: 'Hello', suggestionReason: '4' };
    open().setValue({ letter, 31: 310, 32: 'Zoo', holders });
    drafts.dropChoices();
    const kept = { letter: { ...letter, suggestionReason: '' }, 31: null, 32: 'Zoo', holders };
    expect(open().value).toEqual(kept);
  });

  it('keeps changes of stored data, unless the stored value is another one by then', () => {
    const drafts = TestBed.inject(DraftService);
    const open = (stored: { name: string; phone: string; civility: number }) => {
      const { name, phone, civility } = stored;
      const form = new FormGroup({
        name: new FormControl(name),
        phone: new FormControl(phone),
        civility: new FormControl(civility),
        password: new FormControl(''),
      });
      drafts.followChanges('member', form);
      return form;
    };
    const stored = { name: 'Lote', phone: '1', civility: 1 };
    open(stored).patchValue({ phone: '2', civility: 2, password: 'secret' });
    drafts.dropChoices();
    const corrected = { ...stored, name: 'Lotte' };
    const kept = { name: 'Lotte', phone: '2', civility: 2, password: '' };
    expect(open(corrected).value).toEqual(kept);
    expect(open({ ...corrected, phone: '3' }).value).toEqual({ ...kept, phone: '3' });
    open(corrected).patchValue({ phone: '1', civility: 1 });
    expect(open(corrected).value).toEqual({ ...corrected, password: '' });

    open(corrected).patchValue({ phone: '2' });
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 31 * 60_000);
    expect(open(corrected).value.phone).toBe('1');
  });

  it('shows the next member nothing, not even what an open form or a late refusal brings back', () => {
    const drafts = TestBed.inject(DraftService);
    const left = open();
    left.patchValue({ text: 'Private' });
    const late = new Subject();
    late.pipe(drafts.sending('letter')).subscribe({ error: () => undefined });
    drafts.forget();
    left.patchValue({ text: 'Private too' });
    late.error('refused');
    expect(open().value.text).toBe('');
  });

  it('returns what the API interrupted, but only to the same member and only until it is sent', () => {
    const drafts = TestBed.inject(DraftService);
    const interrupt = () => {
      const left = open();
      left.patchValue({ text: 'Mine' });
      drafts.endSession(7);
      left.patchValue({ text: 'Typed by the next one' });
      expect(open().value.text).toBe('');
    };
    interrupt();
    drafts.forget();
    drafts.recognise(null);
    expect(open().value.text).toBe('');
    drafts.recognise(7);
    expect(open().value.text).toBe('Mine');

    const left = open();
    left.patchValue({ text: 'Under way' });
    const late = new Subject();
    late.pipe(drafts.sending('letter')).subscribe({ error: () => undefined });
    drafts.endSession(7);
    late.error('refused');
    drafts.recognise(7);
    expect(open().value.text).toBe('Under way');

    interrupt();
    drafts.recognise(8);
    drafts.recognise(7);
    expect(open().value.text).toBe('');

    interrupt();
    of('sent').pipe(drafts.sending('letter')).subscribe();
    drafts.recognise(7);
    expect(open().value.text).toBe('');
  });
});
