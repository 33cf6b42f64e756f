import { TestBed } from '@angular/core/testing';
import { FormControl, FormGroup } from '@angular/forms';
import { Subject } from 'rxjs';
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
    expect(open().value).toEqual({ text: 'Hello', password: '' });

    const refused = new Subject();
    refused.pipe(drafts.sending('letter')).subscribe({ error: () => undefined });
    expect(open().value.text).toBe('');
    refused.error('refused');
    expect(open().value.text).toBe('Hello');

    new Subject().pipe(drafts.sending('letter')).subscribe();
    expect(open().value.text).toBe('');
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

  it('returns what the API interrupted, but only to the same member', () => {
    const drafts = TestBed.inject(DraftService);
    open().patchValue({ text: 'Mine' });
    drafts.endSession(7);
    expect(open().value.text).toBe('');
    drafts.forget();
    drafts.recognise(null);
    expect(open().value.text).toBe('');
    drafts.recognise(7);
    expect(open().value.text).toBe('Mine');

    const late = new Subject();
    late.pipe(drafts.sending('letter')).subscribe({ error: () => undefined });
    drafts.endSession(7);
    late.error('refused');
    drafts.recognise(7);
    expect(open().value.text).toBe('Mine');

    drafts.endSession(7);
    drafts.recognise(8);
    drafts.recognise(7);
    expect(open().value.text).toBe('');
  });
});
