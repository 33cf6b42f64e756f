/*
 * Tests the search bar without a view: a subclass opens its protected methods, and a fake provider
 * hands out one Subject per request. Each test decides when, and in which order, predictions and
 * positions arrive, which is how late answers and early key presses are reproduced.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import {
  GoogleAutocompleteService,
  type FoundPlace,
  type PlacePrediction,
} from '../registration/google-autocomplete.service';
import { LoginCheckFailure } from '../session/login.actions';
import { startSession } from '../session/session.testing';
import { DefaultCitySearchBarComponent } from './city-search-bar.component';

@Component({
  selector: 'app-search',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class SearchComponent extends DefaultCitySearchBarComponent {
  readonly enter = (text: string) => this.type(text);
  readonly step = (by: 1 | -1) => this.move(by);
  readonly submit = () => this.onSubmitted();
  /**
   * Sums up the list in one value: '…' while loading, null when closed, else the ids of its rows.
   * An empty array is thus an open list without rows.
   */
  readonly shows = () =>
    this.isLoading() ? '…' : (this.predictions()?.map(({ place_id }) => place_id) ?? null);
}

const prediction = (place_id: string): PlacePrediction => ({
  place_id,
  structured_formatting: { main_text: place_id },
});

describe('DefaultCitySearchBarComponent', () => {
  function open(preview = false) {
    const answers: Subject<readonly PlacePrediction[]>[] = [];
    const places: { asked?: string; answer: Subject<FoundPlace | null> }[] = [];
    // Has to come before the first injection, because the test module cannot be configured after
    // that.
    TestBed.configureTestingModule({
      providers: [
        {
          provide: GoogleAutocompleteService,
          useValue: {
            // `push` returns the new length, so the index minus 1 is the Subject just added:
            // `answers[0]` belongs to the first search, `answers[1]` to the second.
            getPredictions: () => answers[answers.push(new Subject()) - 1],
            geocodePrediction: ({ place_id }: PlacePrediction) =>
              places[places.push({ asked: place_id, answer: new Subject() }) - 1].answer,
          },
        },
      ],
    });
    // The payload decides whether the page is a preview.
    startSession([]).store.dispatch(LoginCheckFailure(preview));
    const bar = TestBed.createComponent(SearchComponent).componentInstance;
    const found = vi.fn();
    bar.coordinatesChanged.subscribe(found);
    return { answers, bar, found, places };
  }

  it('ignores the predictions of an earlier text', () => {
    const { answers, bar } = open();
    bar.enter('g');
    bar.enter('ge');
    expect(bar.shows()).toBe('…');
    answers[1].next([prediction('Gent')]);
    // The answer to 'g' comes after that to 'ge' and must not replace its rows.
    answers[0].next([prediction('Genk')]);
    expect(bar.shows()).toEqual(['Gent']);
    bar.enter('');
    expect(bar.shows()).toBeNull();
  });

  it('emits the highlighted place, else the first', () => {
    const { answers, bar, found, places } = open();
    // With an empty field, Enter starts no search, so `answers[0]` below belongs to the text 'g'.
    bar.submit();
    bar.enter('g');
    answers[0].next([prediction('Gent'), prediction('Genk')]);
    bar.step(1);
    bar.step(1);
    bar.submit();
    // Past the last row, none is highlighted.
    bar.step(1);
    bar.submit();
    bar.step(-1);
    bar.step(-1);
    bar.submit();
    expect(places.map(({ asked }) => asked)).toEqual(['Genk', 'Gent']);
    // The later choice wins.
    places[0].answer.next({ position: { lat: 50.9, lng: 5.5 }, address: 'Genk', components: [] });
    places[1].answer.next({ position: { lat: 51, lng: 3.7 }, address: 'Gent', components: [] });
    expect(found).toHaveBeenCalledExactlyOnceWith({ lat: 51, lng: 3.7 });
    // Taking a position closes the list.
    expect(bar.shows()).toBeNull();
  });

  it('waits for the predictions if Enter comes first, and emits the place again', () => {
    const { answers, bar, found, places } = open();
    bar.enter('gent');
    bar.submit();
    answers[0].next([prediction('Gent')]);
    // No second Enter was needed: the first one was remembered, and took the first row as soon as
    // it arrived.
    expect(places.map(({ asked }) => asked)).toEqual(['Gent']);
    places[0].answer.next({ position: { lat: 51, lng: 3.7 }, address: 'Gent', components: [] });
    // The position is known by now, so it is emitted from memory. The count of 1 in `places` at
    // the end of this test shows that it was not looked up again.
    bar.submit();
    expect(found).toHaveBeenCalledTimes(2);
    // New text discards the position.
    bar.enter('gen');
    answers[1].next([prediction('Genk')]);
    // The earlier Enter does not carry over to the new text either: its rows are listed, and
    // 'Genk' is not looked up.
    expect([places.length, bar.shows()]).toEqual([1, ['Genk']]);
  });

  it('drops a chosen place if the member types on before its position arrives', () => {
    const { answers, bar, found, places } = open();
    bar.enter('gen');
    answers[0].next([prediction('Gent')]);
    bar.submit();
    bar.enter('genk');
    places[0].answer.next({ position: { lat: 51, lng: 3.7 }, address: 'Gent', components: [] });
    // The list is still loading because the search for 'genk' has no answer yet.
    expect([found.mock.calls.length, bar.shows()]).toEqual([0, '…']);
  });

  it('works again after a failure of the provider', () => {
    const { answers, bar } = open();
    bar.enter('g');
    answers[0].error(new Error('No script'));
    expect(bar.shows()).toBeNull();
    bar.enter('ge');
    // The error ended only the first Subject; the new text has its own.
    answers[1].next([]);
    expect(bar.shows()).toEqual([]);
  });

  it('is off in a preview', () => {
    const { answers, bar } = open(true);
    bar.enter('g');
    // Not even a request goes out, so no answer could open the list.
    expect(answers).toEqual([]);
    expect(bar.shows()).toBeNull();
  });
});
