import { Injectable } from '@angular/core';
import { BehaviorSubject, first, firstValueFrom } from 'rxjs';

export interface LoadingState {
  /** At least one vote is open. */
  loading: boolean;
  /** At least one vote asks to cover the whole page. */
  full: boolean;
}

/** Collects named votes on whether the application is loading. */
@Injectable({ providedIn: 'root' })
export class LoaderService {
  private readonly voters = new Map<string, boolean>();

  readonly loadingState$ = new BehaviorSubject<LoadingState>({ loading: false, full: false });

  addVoter(name: string, full = false): void {
    this.voters.set(name, full);
    this.publish();
  }

  removeVoter(name: string): void {
    this.voters.delete(name);
    this.publish();
  }

  /**
   * Resolves when the page is no longer covered. A dialog opened earlier would lie above the cover.
   */
  async pageShows(): Promise<void> {
    await firstValueFrom(this.loadingState$.pipe(first(({ full }) => !full)));
  }

  private publish(): void {
    this.loadingState$.next({
      loading: this.voters.size > 0,
      full: [...this.voters.values()].includes(true),
    });
  }
}
