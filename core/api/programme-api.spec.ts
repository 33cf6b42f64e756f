/*
 * Sends a `ProgrammeApi` request to a fake backend for each case and looks at what the caller's
 * subscription receives. `ask` plays one answer through one reader and returns the outcome as a
 * flat list: the value alone, or 'failed' followed by what `answerOf` finds in the error. The
 * tables cover readable answers, unreadable ones and refusals.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import {
  asAccepted,
  asContent,
  asFileName,
  asFlag,
  asId,
  asList,
  asNumber,
  asOptional,
  asPdf,
  asRecord,
  asText,
  type Reader,
} from './answer-readers';
import { answerOf } from './api-answer';
import { ProgrammeApi } from './programme-api';

interface Line {
  id: number;
  product: { name: string };
}
interface Cart {
  id: number;
  is_paid?: boolean;
  total?: number | null;
  lines: Line[];
}

/**
 * `id` is required in a cart and `product` in a line. The cases below expect a cart without an id
 * to fail, but a line without a product only to be dropped from its list.
 */
const asCart = asRecord<Cart>(
  {
    id: asNumber,
    is_paid: asFlag,
    total: asNumber,
    lines: asList(asRecord<Line>({ id: asNumber }, 'product')),
  },
  'id',
);
const refusal = { code: 2, message_code: 'cart.error' };

describe('ProgrammeApi', () => {
  const ask = (read: Reader<unknown>, answer: unknown) => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting()],
    });
    const outcome: unknown[] = [];
    TestBed.inject(ProgrammeApi)
      .get('/path', read)
      .subscribe({
        next: (value) => outcome.push(value),
        error: (failure) => outcome.push('failed', answerOf(failure)),
      });
    // Flushing answers synchronously, so `outcome` is filled before `ask` returns.
    TestBed.inject(HttpTestingController)
      .expectOne('/path')
      .flush(answer as object);
    return outcome;
  };

  const given = { code: 1, content: { id: 4 } };
  // A row holds a name, the reader, the raw answer and the expected value. Null counts as a value,
  // since only undefined marks an answer as unreadable.
  const cases: [string, Reader<unknown>, unknown, unknown][] = [
    ['text numbers', asCart, { id: '7', total: '12.50' }, { id: 7, total: 12.5, lines: [] }],
    ['a null total', asCart, { id: 7, total: null }, { id: 7, total: null, lines: [] }],
    ['text flags', asCart, { id: 7, is_paid: '0' }, { id: 7, is_paid: false, lines: [] }],
    ['unreadable flags', asCart, { id: 7, is_paid: 'x' }, { id: 7, lines: [] }],
    [
      'lines of no use',
      asCart,
      { id: 7, lines: [null, {}, { id: 1 }, { id: '2', product: { name: 'a' } }] },
      { id: 7, lines: [{ id: 2, product: { name: 'a' } }] },
    ],
    ['a null list', asList(), null, []],
    ['a list with a gap', asList(asId), { 1: '7', 3: 'b', 4: '07' }, [7, 'b', '07']],
    ['a list of texts', asList(asText), ['a', null, 1], ['a', '1']],
    ['an envelope', asContent(asRecord()), given, { id: 4 }],
    ['a missing record', asContent(asOptional(asRecord())), { code: 1, content: [] }, null],
    ['no words about a change', asAccepted, null, {}],
    ['the name of a file', asFileName, 'a1%20b.pdf', 'a1%20b.pdf'],
    ['a name with a blank', asFileName, 'a1 b.pdf', 'a1 b.pdf'],
    ['a PDF after white space', asPdf, '\nJVBERi0x', '\nJVBERi0x'],
  ];
  it.each(cases)('reads %s', (_, read, answer, expected) => {
    expect(ask(read, answer)).toEqual([expected]);
  });

  const refused: [unknown, Reader<unknown>][] = [
    ...[null, [], [null], {}, 'text', { total: 1 }].map((answer): [unknown, Reader<unknown>] => [
      answer,
      asCart,
    ]),
    ['text', asList()],
    [{ total: 1 }, asList()],
    [null, asContent(asList())],
    ['<html> </html>', asFileName],
    ['abc', asPdf],
  ];
  // None of these answers gives a reason, so the error carries no body and `answerOf` finds null.
  it.each(refused)('%j fails like a lost connection', (answer, read) => {
    expect(ask(read, answer)).toEqual(['failed', null]);
  });

  // With no id to read, the message code alone decides that the caller gets the answer as the
  // error's body.
  it('an answer that says why it lacks what was asked for is a refusal', () => {
    const answer = { message_code: 'cart.expired', content: null };
    expect(ask(asCart, answer)).toEqual(['failed', answer]);
  });

  // Some of these readers accept very little as an answer, so a refusal has to be caught before
  // the reader runs, or `asAccepted` could report it as a success.
  it.each([[asCart], [asList()], [asAccepted], [asContent(asOptional(asRecord()))]])(
    'a refusal with a success status fails with its reason',
    (read) => {
      expect(ask(read, refusal)).toEqual(['failed', refusal]);
    },
  );
});
