/*
 * Runs `wasCarriedOut` on fake timers against an API that finishes the request at a set moment,
 * and checks both the answer and the exact time at which it comes.
 */
import { wasCarriedOut } from './lost-answer';

describe('after a lost answer', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it.each([
    ['already was', 0, -5000, true, 0],
    ['is while the API still works on it', 0, 4000, true, 4500],
    ['never is', 0, Infinity, false, 10_000],
    ['never is, and the loss was a while ago', 8000, Infinity, false, 2000],
    ['never is, and the loss was long ago', 60_000, Infinity, false, 0],
    ['never is, and the clock was set back', -60_000, Infinity, false, 10_000],
  ])('finds a request carried out if it %s', async (_, lostFor, doneIn, expected, waited) => {
    const start = Date.now();
    const look = () => Promise.resolve(Date.now() - start >= doneIn);
    const answer = vi.fn();
    void wasCarriedOut(start - lostFor, look).then(answer);
    // The answer must not be there one millisecond early. After a loss 8000 ms ago, the looks come
    // at 0, 1500 and 2000.
    if (waited) await vi.advanceTimersByTimeAsync(waited - 1);
    expect(answer).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    expect(answer).toHaveBeenCalledExactlyOnceWith(expected);
  });
});
