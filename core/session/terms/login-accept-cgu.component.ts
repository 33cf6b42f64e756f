import { HttpErrorResponse } from '@angular/common/http';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { Router } from '@angular/router';
import { catchError, forkJoin, type Observable, of, tap } from 'rxjs';
import { type ApiAnswer, refusalKey } from '../../api/api-answer';
import { ENVIRONMENT } from '../../programme/environment';
import { CGU_ACCEPTED, CguService, type PendingCgu } from './cgu.service';

/** Where a signed-in member accepts new terms of use before going on. */
@Component({
  selector: 'core-login-accept-cgu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultLoginAcceptCguComponent {
  private readonly cgu = inject(CguService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly documents = `${inject(ENVIRONMENT).assetsPublicUrl}/medias/documents`;
  private readonly router = inject(Router);

  /** The member's own terms, and those of his point of contact (the broker), as far as they wait. */
  readonly cguUser = signal<PendingCgu | null>(null);
  readonly cguPoc = signal<PendingCgu | null>(null);
  readonly fileCguUser = computed(() => this.addressOf(this.cguUser()));
  readonly fileCguPoc = computed(() => this.addressOf(this.cguPoc()));

  /** Without fields: it holds the refusal of the API. Absent unless something waits. */
  readonly form = signal<FormGroup | null>(null);
  readonly isFormSubmitting = signal(false);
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
          const pending = Object.values<PendingCgu>(cguToAccept ?? {});
          const latest = (kind: number) =>
            pending.filter(({ type }) => type === kind).at(-1) ?? null;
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
    form.setErrors(null);
    this.isFormSubmitting.set(true);
    forkJoin([this.accept(this.cguPoc()), this.accept(this.cguUser())])
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((answers) => {
        const refusal = answers.find(({ message }) => message !== CGU_ACCEPTED);
        if (refusal) {
          form.setErrors({ serverError: refusalKey(refusal) });
          this.isFormSubmitting.set(false);
        } else {
          void this.router.navigate(['/home-connected'], { replaceUrl: true });
        }
      });
  }

  /** A document that does not wait counts as accepted, a request that fails as refused. */
  private accept(document: PendingCgu | null): Observable<ApiAnswer> {
    if (!document || this.accepted.has(document.id)) return of({ message: CGU_ACCEPTED });
    return this.cgu.acceptCgu(document.id).pipe(
      tap(({ message }) => {
        if (message === CGU_ACCEPTED) this.accepted.add(document.id);
      }),
      catchError((failure: unknown) =>
        of<ApiAnswer>((failure instanceof HttpErrorResponse && failure.error) || {}),
      ),
    );
  }

  private addressOf(document: PendingCgu | null): string | null {
    return document && `${this.documents}/${encodeURIComponent(document.filename)}`;
  }
}
