/*
 * Asks a new member some optional questions and saves the answers. Each member and each retry
 * starts a load, which checks whether the questions were answered and then fetches them or leaves
 * for the home page. The result fills the `questions` signal, from which the answerable questions
 * and then the form are derived. save() turns that form into entries and opens the confirmation
 * page when they are accepted.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Store } from '@ngrx/store';
import {
  catchError,
  combineLatest,
  distinctUntilChanged,
  EMPTY,
  filter,
  of,
  startWith,
  Subject,
  switchMap,
} from 'rxjs';
import { DraftService } from '../../device/draft.service';
import { formSending } from '../../forms/form-sending';
import type { AuthenticatedUser } from '../../session/user.model';
import { selectAuthenticatedUser } from '../../session/user.selectors';
import { MemberWelcomed } from '../register.actions';
import {
  answerEntries,
  isAnswerable,
  questionForm,
  type QuestionForm,
} from './register-question-form';
import type { RegisterQuestion } from './register-question.model';
import { RegisterQuestionService } from './register-question.service';

/**
 * Names the draft both when it follows the form and when the answers are sent; the two must match.
 */
const DRAFT = 'register-questions';

/** Optional questions for new members */
@Component({
  selector: 'core-register-question',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultRegisterQuestionComponent {
  private readonly drafts = inject(DraftService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly service = inject(RegisterQuestionService);
  private readonly store = inject(Store);

  protected readonly sending = formSending();
  readonly questions = signal<readonly RegisterQuestion[]>([]);
  readonly answerableQuestions = computed(() => this.questions().filter(isAnswerable));
  readonly form = signal<QuestionForm | undefined>(undefined);
  readonly hasFailed = signal(false);

  /**
   * Set at the start of each load. Until then save() does nothing.
   */
  private user?: AuthenticatedUser;
  private readonly retry$ = new Subject<void>();

  constructor() {
    const user$ = this.store.select(selectAuthenticatedUser).pipe(
      filter((user): user is AuthenticatedUser => !!user && !!user.id),
      // A new record of the same member keeps the answers.
      distinctUntilChanged((one, other) => one.id === other.id),
    );
    // combineLatest waits for a value from both sources. Without startWith, nothing would load
    // before the first retry.
    combineLatest([user$, this.retry$.pipe(startWith(undefined))])
      .pipe(
        switchMap(([user]) => {
          this.user = user;
          this.hasFailed.set(false);
          // A retry or another member drops a load that is still running, so its late reply cannot
          // replace the newer one.
          return this.load(user);
        }),
        takeUntilDestroyed(),
      )
      .subscribe((questions) => {
        // One without text and answers is an empty line.
        this.questions.set(questions.filter((one) => one.question || isAnswerable(one)));
        // answerableQuestions is computed from `questions`, which therefore has to be set first.
        const form = questionForm(this.answerableQuestions());
        // Connected before the form is published, so that a restored draft is part of it from the
        // start.
        this.drafts.follow(DRAFT, form);
        this.form.set(form);
      });
  }

  save(): void {
    const { user } = this;
    const form = this.form();
    if (!user || !form) return;
    // A function, so that the answers are read when the sending starts and not before.
    const request = () =>
      this.service
        .saveAnswers(answerEntries(this.answerableQuestions(), form), user)
        .pipe(this.drafts.sending(DRAFT));
    this.sending.send(form, request, {
      done: () => this.navigateToConfirmation(),
      canRepeat: true,
    });
  }

  protected retry(): void {
    this.retry$.next();
  }

  protected navigateToConfirmation(): Promise<boolean> {
    const { isAutologin, isOtpRedirect } = this.route.snapshot.data;
    // isAutologin wins if both flags are set. With neither, the address is /register/confirmation.
    const flow = isAutologin ? 'autologin' : isOtpRedirect ? 'otp_redirect' : 'register';
    return this.router.navigateByUrl(`/${flow}/confirmation`);
  }

  protected async navigateToHome(): Promise<void> {
    await this.router.navigateByUrl('/home-connected');
  }

  /** For clients that open the survey after the questions */
  protected async navigateToHomeAndLaunchSurvey(): Promise<void> {
    // The action is dispatched only after the navigation has ended.
    await this.navigateToHome();
    this.store.dispatch(MemberWelcomed());
  }

  private load(user: AuthenticatedUser) {
    return this.service.isAnswered(user).pipe(
      switchMap((isAnswered) => {
        // Unanswered also covers a refusal of the check, which the service reports as false.
        if (!isAnswered) return this.service.getQuestions();
        // The empty list gives a form without controls, so no questions appear while the router
        // leaves the page.
        void this.router.navigateByUrl('/home-connected');
        return of([]);
      }),
      catchError(() => {
        // Caught inside the load, so that only this attempt ends. An error in the outer stream
        // would end it, and retry() would no longer have an effect.
        this.hasFailed.set(true);
        return EMPTY;
      }),
    );
  }
}
