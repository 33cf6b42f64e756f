import { finalize, Observable } from 'rxjs';

interface Turn {
  name?: string;
  start: () => void;
  drop: () => void;
}

interface TurnOptions {
  /** A newer turn replaces a waiting one of the same name. */
  name?: string;
  /** For reads: goes to the front of the queue. */
  isNext?: boolean;
}

/**
 * Runs the requests for one cart one after the other. A request that has been sent is never cancelled: the
 * API would still carry it out.
 */
export class CartQueue {
  private readonly waiting: Turn[] = [];
  private isBusy = false;
  /** Started in this microtask: identical reads share it. */
  private leaving?: string;

  /** Runs `work` in its turn. Completes without a value if a newer turn replaces it. */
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

  /** Deferred, so that reads triggered by this result go first, and a sign-out can cancel the queue. */
  private endTurn(): void {
    this.leaving = undefined;
    queueMicrotask(() => {
      this.isBusy = false;
      this.startNext();
    });
  }
}
