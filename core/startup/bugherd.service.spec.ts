/*
 * Checks that the widget's script is inserted for the boolean `true` alone, ahead of the scripts
 * already in the page, with the key added to the configured address.
 */
import { TestBed } from '@angular/core/testing';
import { PROGRAM_ENVIRONMENT_MOCK } from '../samples/program.samples';
import { BugherdService } from './bugherd.service';
import { ENVIRONMENT } from '../programme/environment';

describe('issue-report widget', () => {
  it('is loaded only if enabled, before other scripts', () => {
    TestBed.configureTestingModule({
      providers: [
        {
          provide: ENVIRONMENT,
          useValue: { ...PROGRAM_ENVIRONMENT_MOCK, bugherdUrl: 'http://widget.test/load.js?v=2' },
        },
      ],
    });
    const service = TestBed.inject(BugherdService);
    const first = document.scripts[0];
    service.addBugherd('true', 'a');
    service.addBugherd(false, 'a');
    expect(document.scripts[0]).toBe(first);
    // The address already has a query, so the key joins it with `&`, and the ampersand inside
    // `a&b` becomes `%26`.
    service.addBugherd(true, 'a&b');
    expect(document.scripts[0].src).toBe('http://widget.test/load.js?v=2&apikey=a%26b');
    document.scripts[0].remove();
  });
});
