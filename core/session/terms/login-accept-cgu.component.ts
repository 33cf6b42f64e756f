import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { Router } from '@angular/router';
import { catchError, forkJoin, map, type Observable, of, switchMap } from 'rxjs';
import type { ApiAnswer } from '../../api/api-answer';
import { formSending } from '../../forms/form-sending';
import { ENVIRONMENT } from '../../programme/environment';
import { CguService, type CguStatus, type PendingCgu } from './cgu.service';

/** Page on which members accept new terms of use */
@Component({
  selector: 'core-login-accept-cgu',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultLoginAcceptCguComponent {
  private readonly cgu = inject(CguService);
  private readonly documents = `${inject(ENVIRONMENT).assetsPublicUrl}/medias/documents`;
  private readonly router = inject(Router);

  /** Terms for members and for the broker; null if there is nothing to accept */
  readonly cguUser = signal<PendingCgu | null>(null);
  readonly cguPoc = signal<PendingCgu | null>(null);
  readonly fileCguUser = computed(() => this.addressOf(this.cguUser()));
  readonly fileCguPoc = computed(() => this.addressOf(this.cguPoc()));

  /** Without fields, for its submit button only. Null if there is nothing to accept. */
  readonly form = signal<FormGroup | null>(null);
  protected readonly sending = formSending();
  /** Message in place of the form */
  readonly notice = signal<'upToDate' | 'failed' | null>(null);

  constructor() {
    this.cgu
      .checkCgu()
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: (status) => {
          if (status.isUpToDate !== false) {
            this.notice.set('upToDate');
            return;
          }
          this.show(status);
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
        switchMap((failures): Observable<ApiAnswer> => {
          const failure = failures.find((one) => one !== null);
          return failure ? this.checkAgain(failure) : of({});
        }),
      );
    this.sending.send(form, acceptAll, {
      done: () => this.router.navigate(['/home-connected'], { replaceUrl: true }),
    });
  }

  /** The API refuses what it has accepted before, also if that answer was lost. Fails if terms are still to accept. */
  private checkAgain(failure: Error): Observable<ApiAnswer> {
    return this.cgu.checkCgu().pipe(
      map((status) => {
        if (status.isUpToDate !== false) return {};
        this.show(status);
        throw failure;
      }),
    );
  }

  private show({ cguToAccept }: CguStatus): void {
    const latest = (isForBroker: boolean) =>
      cguToAccept?.filter(({ type }) => (type === 1) === isForBroker).at(-1) ?? null;
    this.cguUser.set(latest(false));
    this.cguPoc.set(latest(true));
  }

  /** Emits the error instead of failing: `forkJoin` would cancel the other request. */
  private accept(document: PendingCgu | null): Observable<Error | null> {
    if (!document) return of(null);
    return this.cgu.acceptCgu(document.id).pipe(
      map(() => null),
      catchError((failure: Error) => of(failure)),
    );
  }

  private addressOf(document: PendingCgu | null): string | null {
    return document?.filename ? `${this.documents}/${encodeURIComponent(document.filename)}` : null;
  }
}
