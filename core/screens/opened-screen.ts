import { ReplaySubject, type Observable } from 'rxjs';

/** Something that stands over the page, as the control kit gives it. */
export interface ShownScreen<Result> {
  close(result?: Result): void;
  closed: Observable<Result | undefined>;
}

/**
 * A dialog or snack bar in the hands of whoever opened it. It is there at once, while the screen is
 * still being fetched; closed by then, the screen never shows.
 */
export class OpenedScreen<Result = unknown> {
  private readonly end = new ReplaySubject<Result | undefined>(1);
  private shown?: ShownScreen<Result>;
  private isCancelled = false;

  /** Gives the result once, and completes. */
  afterClosed(): Observable<Result | undefined> {
    return this.end.asObservable();
  }

  close(result?: Result): void {
    if (this.shown) this.shown.close(result);
    else this.cancel(result);
  }

  /** Ends it if it does not show yet. */
  cancel(result?: Result): void {
    if (this.shown) return;
    this.isCancelled = true;
    this.end.next(result);
    this.end.complete();
  }

  show(draw: () => ShownScreen<Result>): void {
    if (this.isCancelled) return;
    this.shown = draw();
    this.shown.closed.subscribe(this.end);
  }
}
