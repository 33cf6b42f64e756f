import { Injectable } from '@angular/core';
import { BehaviorSubject, first, firstValueFrom } from 'rxjs';

export interface LoadingState {
  /** Somebody is busy. */
  loading: boolean;
  /** Somebody asks to cover the whole page meanwhile. */
  full: boolean;
}

/** Decides when the application is busy: anybody may cast a named vote that it is. */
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

  /** Once the page can be seen. What is opened over it would lie over its cover, too. */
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
