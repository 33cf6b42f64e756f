import { ReplaySubject, Subject, type Observable } from 'rxjs';

/** The part of a dialog or snack bar reference that callers need. */
export interface ShownScreen<Result> {
  close(result?: Result): void;
  closed: Observable<Result | undefined>;
}

/**
 * A dialog or snack bar. Returned at once, while its screen is still loading; if closed meanwhile,
 * it never opens.
 */
export class OpenedScreen<Result = unknown> {
  private readonly end = new ReplaySubject<Result | undefined>(1);
  private readonly loaded = new Subject<never>();
  private shown?: ShownScreen<Result>;
  private isCancelled = false;

  /** Completes when the screen shows, or when it is clear that it never will. */
  afterLoaded(): Observable<never> {
    return this.loaded.asObservable();
  }

  /** Emits the result once, and completes. */
  afterClosed(): Observable<Result | undefined> {
    return this.end.asObservable();
  }

  close(result?: Result): void {
    if (this.shown) this.shown.close(result);
    else this.cancel(result);
  }

  /** Closes it if it is still loading. */
  cancel(result?: Result): void {
    if (this.shown) return;
    this.isCancelled = true;
    this.loaded.complete();
    this.end.next(result);
    this.end.complete();
  }

  show(draw: () => ShownScreen<Result>): void {
    if (this.isCancelled) return;
    this.shown = draw();
    this.shown.closed.subscribe(this.end);
    this.loaded.complete();
  }
}
