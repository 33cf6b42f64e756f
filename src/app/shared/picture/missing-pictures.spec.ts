/*
 * Checks which broken pictures get the drawing: those inside `app-picture` must keep their
 * address.
 */
import { TestBed } from '@angular/core/testing';
import { replaceMissingPictures } from './missing-pictures';

describe('replaceMissingPictures', () => {
  it.each([
    ['<img src="/gone.svg">', true],
    ['<picture><source srcset="/small.svg"><img src="/gone.svg"></picture>', true],
    ['<app-picture><img src="/gone.svg"></app-picture>', false],
  ])('%s', (markup, isReplaced) => {
    TestBed.runInInjectionContext(replaceMissingPictures);
    document.body.innerHTML = markup;
    const picture = document.querySelector('img');
    // Like a real loading error, this event does not bubble, so only a capturing listener on the
    // document notices it.
    picture?.dispatchEvent(new Event('error'));
    expect(picture?.getAttribute('src')).toBe(
      isReplaced ? '/assets/img/picture-missing.svg' : '/gone.svg',
    );
    // Without a `source` the fallback is empty too, so this tests only the `picture` case.
    expect(document.querySelector('source')?.srcset ?? '').toBe('');
  });
});
