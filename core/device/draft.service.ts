import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import type { FormGroup } from '@angular/forms';
import { tap, type MonoTypeOperatorFunction } from 'rxjs';

type Drafts = Record<string, object | undefined>;

/**
 * Keeps the input of unsent forms, without passwords, while the visitor looks at other pages. In memory only:
 * it ends with the session or the visit. After a session that the API has ended, it comes back for the same member.
 */
@Injectable({ providedIn: 'root' })
export class DraftService {
  private readonly history = inject(DOCUMENT).defaultView?.history;
  /** By form. Replaced at the end of a session: forms that are still open only know the old record. */
  private drafts: Drafts = {};
  /** Of the member whose session the API has ended */
  private interrupted?: { memberId: number; drafts: Drafts };

  constructor() {
    const state = this.history?.state as { drafts?: Drafts } | null;
    if (!state?.drafts) return;
    this.drafts = state.drafts;
    // Otherwise, a later member could get them by a reload of this entry.
    this.history?.replaceState({ ...state, drafts: undefined }, '');
  }

  /** Fills in the draft, and keeps all later changes. Returns a function that ends the draft of an open form. */
  follow(name: string, form: FormGroup): () => void {
    const { drafts } = this;
    form.patchValue(drafts[name] ?? {});
    const typing = form.valueChanges.subscribe(() => {
      const values = Object.entries(form.getRawValue() as object);
      drafts[name] = Object.fromEntries(values.filter(([field]) => !/password/i.test(field)));
    });
    return () => {
      typing.unsubscribe();
      delete drafts[name];
    };
  }

  /** For the form's request: removes the draft, unless the request fails. */
  sending<T>(name: string): MonoTypeOperatorFunction<T> {
    const { drafts } = this;
    const draft = drafts[name];
    return tap({
      subscribe: () => delete drafts[name],
      error: () => (drafts[name] ??= draft),
    });
  }

  has(name: string): boolean {
    return !!this.drafts[name];
  }

  drop(name: string): void {
    delete this.drafts[name];
  }

  forget(): void {
    this.drafts = {};
  }

  /** If the API has ended the session, `memberId` names the member who gets the drafts back by signing in again. */
  endSession(memberId: number | null): void {
    this.interrupted = memberId === null ? undefined : { memberId, drafts: this.drafts };
    this.forget();
  }

  /** As soon as a sign-in tells who the member is */
  recognise(memberId: number | null): void {
    if (memberId === null) return;
    if (this.interrupted?.memberId === memberId)
      Object.assign(this.drafts, this.interrupted.drafts);
    this.interrupted = undefined;
  }

  /** Keeps the drafts through a reload that follows at once. */
  passOn(): void {
    this.history?.replaceState({ ...this.history.state, drafts: this.drafts }, '');
  }
}
