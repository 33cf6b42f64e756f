/*
 * Loads the opt-ins of the member's point of contact, builds a form from those with a label and
 * sends the changed answers together. The list feeds the form through linked signals, and a dirty
 * form outlives a new list. A save therefore clears the dirty marks before its request: marks
 * found when the answer arrives belong to later changes.
 */
import { ChangeDetectionStrategy, Component, inject, linkedSignal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { FormArray, FormControl, FormGroup, Validators } from '@angular/forms';
import { Store } from '@ngrx/store';
import { distinctUntilChanged, EMPTY, filter, map, of, switchMap, take } from 'rxjs';
import { formSending } from '../forms/form-sending';
import { AlertService } from '../screens/alerts/alert.service';
import { pageRecord } from '../screens/page-record';
import { selectAuthenticatedUser } from '../session/user.selectors';
import { OptInService, type PointOfContactOptIn } from './opt-in.service';
import { savedNotice } from './saved-notice';

/**
 * The required rule refuses null but accepts false, so a no counts as an answer and a missing one
 * blocks the form.
 */
const optInsForm = (optIns: readonly PointOfContactOptIn[]) =>
  new FormGroup({
    optIns: new FormArray(
      optIns.map(
        ({ code, was_accepted }) =>
          new FormGroup({
            was_accepted: new FormControl(was_accepted ?? null, Validators.required),
            code: new FormControl(code, { nonNullable: true }),
          }),
      ),
    ),
  });

/** Opt-ins of the member's point of contact (the broker), saved together. */
@Component({
  selector: 'core-preferences',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultAccountPreferencesComponent {
  private readonly alerts = inject(AlertService);
  private readonly service = inject(OptInService);
  private readonly notice = savedNotice();

  /** A new record of the same member must not reset the answers in the form. */
  private readonly pointOfContact$ = inject(Store)
    .select(selectAuthenticatedUser)
    .pipe(
      filter((member) => !!member),
      map(({ pocInternalId }) => pocInternalId),
      distinctUntilChanged(),
    );

  protected readonly sending = formSending();
  protected readonly listing = pageRecord({
    address$: this.pointOfContact$.pipe(map(() => null)),
    // Reads the current id at each load and completes after one result. Without an id the list is
    // empty and no request is made.
    load: () =>
      this.pointOfContact$.pipe(
        take(1),
        switchMap((id) => (id ? this.service.listPointOfContactOptIns(id) : of([]))),
      ),
  });

  /** One without a text cannot be asked. */
  readonly optIns = linkedSignal(() => this.listing.record()?.filter(({ label }) => label));
  /** Undefined until the list is loaded. An answer that is not saved yet stays. */
  readonly optInsForm = linkedSignal({
    source: this.optIns,
    // An empty list still gives a form, one without questions; undefined stays for a list that is
    // not loaded.
    computation: (optIns, before?: { value: ReturnType<typeof optInsForm> | undefined }) =>
      before?.value?.dirty ? before.value : optIns && optInsForm(optIns),
  });
  readonly optInsSaved = this.notice.isShown;

  constructor() {
    // Follows the value changes of the newest form. Replacing the form emits none by itself, so
    // the rebuild after a save leaves the notice standing until the member changes an answer.
    toObservable(this.optInsForm)
      .pipe(
        switchMap((form) => form?.valueChanges ?? EMPTY),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.notice.show(false));
  }

  onFormSubmitted(): void {
    const form = this.optInsForm();
    if (!form) return;
    // Picked before the save clears the marks; both the request and the repair after a failure
    // need this selection.
    const changed = form.controls.optIns.controls.filter(({ dirty }) => dirty);
    const save = () => {
      const changes = changed.map((optIn) => optIn.getRawValue());
      // Has to come after the selection above and before the request, so that a dirty form in the
      // answer's handler means a change made meanwhile.
      form.markAsPristine();
      this.notice.show(false);
      return this.pointOfContact$.pipe(
        take(1),
        switchMap((id) => this.service.updatePointOfContactOptIns(id ?? '', changes)),
      );
    };
    void this.sending.send(form, save, {
      done: (saved) => {
        const answerOf = (code: string) => saved.find((optIn) => optIn.code === code);
        // Saved answers are laid over the list by code: with A1 true here and false in the answer,
        // A1 becomes false. A code missing from the answer keeps its entry. A pristine form is
        // then rebuilt from this list.
        this.optIns.update((optIns) =>
          optIns?.map((optIn) => ({ ...optIn, ...answerOf(optIn.code) })),
        );
        // An answer that was changed meanwhile is not saved yet.
        this.notice.show(form.pristine);
      },
      failed: (failure) => {
        // Marks the same answers as unsaved again. Without this the next attempt would leave them
        // out, and a new list would replace the form.
        changed.forEach((optIn) => optIn.markAsDirty());
        this.alerts.show(failure);
      },
      // The alert says it: the form can be sent again unchanged.
      reason: () => undefined,
    });
  }
}
