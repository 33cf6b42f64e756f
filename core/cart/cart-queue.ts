import { finalize, Observable } from 'rxjs';

interface Turn {
  name?: string;
  start: () => void;
  drop: () => void;
}

interface TurnOptions {
  /** Of those with one name that are still waiting, only the newest is needed. */
  name?: string;
  /** A question, which changes nothing: it goes before those that are waiting. */
  isNext?: boolean;
}

/**
 * The requests for one shop's cart, one after the other, so that each starts from what the one before
 * has left. What has been sent is never cancelled: the API would do it all the same.
 */
export class CartQueue {
  private readonly waiting: Turn[] = [];
  private isBusy = false;
  /** What has left in this very moment: it answers whoever asks the same in the same breath. */
  private leaving?: string;

  /** The work, once its turn has come. One that a newer one replaces completes without a word. */
  inTurn<T>(work: Observable<T>, { name, isNext = false }: TurnOptions = {}): Observable<T> {
    return new Observable((subscriber) => {
      if (isNext && name !== undefined && name === this.leaving) {
        subscriber.complete();
        return undefined;
      }
      const turn: Turn = {
        name,
        start: () => {
          subscriber.add(work.pipe(finalize(() => this.endTurn())).subscribe(subscriber));
        },
        drop: () => subscriber.complete(),
      };
      const older = this.waiting.find((other) => name !== undefined && other.name === name);
      if (isNext) this.waiting.unshift(turn);
      else this.waiting.push(turn);
      older?.drop();
      this.startNext();
      return () => {
        const place = this.waiting.indexOf(turn);
        if (place >= 0) this.waiting.splice(place, 1);
      };
    });
  }

  private startNext(): void {
    if (this.isBusy) return;
    const turn = this.waiting.shift();
    if (!turn) return;
    this.isBusy = true;
    this.leaving = turn.name;
    queueMicrotask(() => (this.leaving = undefined));
    turn.start();
  }

  /** Later in this turn of the browser: what the end of one brings about may go first, or end them all. */
  private endTurn(): void {
    this.leaving = undefined;
    queueMicrotask(() => {
      this.isBusy = false;
      this.startNext();
    });
  }
}
