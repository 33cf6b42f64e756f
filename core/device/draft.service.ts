import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
// Only types: the first visit has no forms.
import type { AbstractControl, FormGroup } from '@angular/forms';
import { tap, type MonoTypeOperatorFunction } from 'rxjs';

type Drafts = Record<string, Record<string, unknown> | undefined>;
interface Change {
  stored: unknown;
  typed: unknown;
  time: number;
}
type EntryState = { drafts?: Drafts } | null;

/** Milliseconds after which the member has given up a change of stored data, and would not notice its return */
const CHANGE_LIFETIME = 30 * 60 * 1000;

/** Fields show their errors once they are touched. */
function touchFilled(control: AbstractControl): void {
  if ('controls' in control) Object.values(control.controls as object).forEach(touchFilled);
  else if (control.value) control.markAsTouched({ onlySelf: true });
}

/** Whether a field holds the id of a choice, or is named by an id. Typed text is none. */
const isChoice = (name: string, value: unknown): boolean =>
  /reason$/i.test(name) || (/^\d+$/.test(name) && typeof value !== 'string');

/**
 * Keeps the input of unsent forms, without passwords, while the visitor looks at other pages. In memory only:
 * it ends with the session or the visit. After a session that the API has ended, it comes back for the same member.
 */
@Injectable({ providedIn: 'root' })
export class DraftService {
  private readonly history = inject(DOCUMENT).defaultView?.history;
  /** By form. Replaced at the end of a session: forms that are still open only know the old record. */
  private drafts: Drafts = {};
  /** Of the member whose session the API has ended. Open forms only know the record that this was copied from. */
  private setAside: { memberId: number; drafts: Drafts; from: Drafts } | null = null;

  constructor() {
    const state = this.history?.state as EntryState;
    if (!state?.drafts) return;
    this.drafts = state.drafts;
    // Otherwise, a later member could get them by a reload of this entry.
    this.history?.replaceState({ ...state, drafts: undefined }, '');
  }

  /** Fills in the draft, and keeps all later changes. */
  follow(name: string, form: FormGroup): void {
    const { drafts } = this;
    const draft = drafts[name];
    if (draft) {
      form.patchValue(draft);
      touchFilled(form);
    }
    form.valueChanges.subscribe(() => {
      const values = Object.entries(form.getRawValue() as object);
      drafts[name] = Object.fromEntries(values.filter(([field]) => !/password/i.test(field)));
    });
  }

  /**
   * For a form with stored data and no groups: keeps only what differs from the stored data. A change is dropped if
   * its field has another stored value by then, such as a correction by the programme, or after half an hour.
   */
  followChanges(name: string, form: FormGroup): void {
    const { drafts } = this;
    const stored = form.getRawValue() as Record<string, unknown>;
    const changes = Object.entries((drafts[name] ?? {}) as Record<string, Change>);
    const current = changes.filter(
      ([field, change]) =>
        change.stored === stored[field] && Date.now() - change.time < CHANGE_LIFETIME,
    );
    form.patchValue(Object.fromEntries(current.map(([field, { typed }]) => [field, typed])));
    form.valueChanges.subscribe(() => {
      const values = Object.entries(form.getRawValue() as object).filter(
        ([field, typed]) => !/password/i.test(field) && typed !== stored[field],
      );
      drafts[name] = Object.fromEntries(
        values.map(([field, typed]) => [field, { stored: stored[field], typed, time: Date.now() }]),
      );
    });
  }

  /** For the form's request: removes the draft, unless the request fails. */
  sending<T>(name: string): MonoTypeOperatorFunction<T> {
    const { drafts } = this;
    const draft = drafts[name];
    return tap({
      subscribe: () => delete drafts[name],
      // A visitor may send what was typed before the session ended.
      next: () => delete this.setAside?.drafts[name],
      error: () => {
        drafts[name] ??= draft;
        // The session may have ended while the form was being sent.
        if (this.setAside?.from === drafts) this.setAside.drafts[name] ??= draft;
      },
    });
  }

  drop(name: string): void {
    delete this.drafts[name];
  }

  forget(): void {
    this.drafts = {};
  }

  /** For a new sign-in of the same member. Returns a function that brings the present drafts back afterwards. */
  hold(): () => void {
    const { drafts } = this;
    return () => (this.drafts = drafts);
  }

  /** If the API has ended the session, `memberId` names the member who gets the drafts back by signing in again. */
  endSession(memberId: number | null): void {
    this.setAside =
      memberId === null ? null : { memberId, drafts: { ...this.drafts }, from: this.drafts };
    this.forget();
  }

  /** As soon as a sign-in tells who the member is */
  recognise(memberId: number | null): void {
    if (!this.setAside || memberId === null) return;
    if (this.setAside.memberId === memberId) {
      // Forms may be open already.
      Object.assign(this.drafts, { ...this.setAside.drafts, ...this.drafts });
    }
    this.setAside = null;
  }

  /** For a change of language: the API's choices, such as reasons and consents, may have other ids there. */
  dropChoices(): void {
    const kept = JSON.stringify(this.drafts, function (this: unknown, name, value: unknown) {
      // The names of list items are no ids.
      return !Array.isArray(this) && isChoice(name, value) ? undefined : value;
    });
    this.drafts = JSON.parse(kept) as Drafts;
  }

  /** Keeps the drafts through a reload that follows at once. */
  passOn(): void {
    try {
      this.history?.replaceState({ ...this.history.state, drafts: this.drafts }, '');
    } catch {
      // Too large for the entry: the reload must not depend on it.
    }
  }
}
