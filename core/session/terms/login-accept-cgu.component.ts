import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { Router } from '@angular/router';
import { catchError, forkJoin, map, type Observable, of } from 'rxjs';
import type { ApiAnswer } from '../../api/api-answer';
import { formSending } from '../../forms/form-sending';
import { ENVIRONMENT } from '../../programme/environment';
import { CguService, type PendingCgu } from './cgu.service';

/** Where a signed-in member accepts new terms of use before going on. */
@Component({
  selector: 'core-login-accept-cgu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultLoginAcceptCguComponent {
  private readonly cgu = inject(CguService);
  private readonly documents = `${inject(ENVIRONMENT).assetsPublicUrl}/medias/documents`;
  private readonly router = inject(Router);

  /** The member's own terms, and those of his point of contact (the broker), as far as they wait. */
  readonly cguUser = signal<PendingCgu | null>(null);
  readonly cguPoc = signal<PendingCgu | null>(null);
  readonly fileCguUser = computed(() => this.addressOf(this.cguUser()));
  readonly fileCguPoc = computed(() => this.addressOf(this.cguPoc()));

  /** Without fields: there is only the button to press. Absent unless something waits. */
  readonly form = signal<FormGroup | null>(null);
  protected readonly sending = formSending();
  /** What there is to say instead of a form. */
  readonly notice = signal<'upToDate' | 'failed' | null>(null);

  /** Accepted by an attempt that failed for the other document. */
  private readonly accepted = new Set<PendingCgu['id']>();

  constructor() {
    this.cgu
      .checkCgu()
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: ({ isUpToDate, cguToAccept }) => {
          if (isUpToDate !== false) {
            this.notice.set('upToDate');
            return;
          }
          const latest = (kind: number) =>
            cguToAccept?.filter(({ type }) => type === kind).at(-1) ?? null;
          this.cguUser.set(latest(0));
          this.cguPoc.set(latest(1));
          this.form.set(new FormGroup({}));
        },
        error: () => this.notice.set('failed'),
      });
  }

  onFormSubmitted(): void {
    const form = this.form();
    if (!form) return;
    const acceptAll = () =>
      forkJoin([this.accept(this.cguPoc()), this.accept(this.cguUser())]).pipe(
        map((failures): ApiAnswer => {
          const failure = failures.find((one) => one !== null);
          if (failure) throw failure;
          return {};
        }),
      );
    this.sending.send(form, acceptAll, {
      done: () => this.router.navigate(['/home-connected'], { replaceUrl: true }),
    });
  }

  /** Gives the failure, or null: one document's must not cancel the request of the other. */
  private accept(document: PendingCgu | null): Observable<Error | null> {
    if (!document || this.accepted.has(document.id)) return of(null);
    return this.cgu.acceptCgu(document.id).pipe(
      map(() => {
        this.accepted.add(document.id);
        return null;
      }),
      catchError((failure: Error) => of(failure)),
    );
  }

  private addressOf(document: PendingCgu | null): string | null {
    return document && `${this.documents}/${encodeURIComponent(document.filename)}`;
  }
}
