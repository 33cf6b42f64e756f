/*
 * Carries out the registration actions: one effect per way sends the request and turns the answer
 * into a success or failure action, which further effects follow up. Registration with a card or
 * after an autologin link stores the session and goes on to the questions, which open once the
 * user is loaded. The two link exchanges store the card and open the form instead, while the
 * cardless and single sign-on ways end with a change of page. Errors are caught inside each
 * request's own stream, so a failure does not end the effect and the member can try again.
 */
import { inject, Injectable } from '@angular/core';
import { Router, type UrlTree } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Store, type Action } from '@ngrx/store';
import {
  catchError,
  concat,
  defer,
  filter,
  forkJoin,
  from,
  map,
  type Observable,
  of,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { storedFailure, type ApiErrorBody } from '../api/api-answer';
import { InitializeCookies } from '../consent/cookies.actions';
import { DraftService } from '../device/draft.service';
import { SendTrack } from '../events/tracking.actions';
import { TrackingTags } from '../events/tracking.model';
import { AlertService } from '../screens/alerts/alert.service';
import { duringSession } from '../session/during-session';
import { RegistrationStartService } from '../session/registration-start.service';
import { OpenPagesService } from '../screens/links/open-pages.service';
import { SessionOpeningService } from '../session/session-opening.service';
import { MemberArrived } from '../session/user.actions';
import { selectJwt, selectUser } from '../session/user.selectors';
import { RegisterQuestionService } from './questions/register-question.service';
import {
  AutoLoginRegister,
  AutoLoginRegisterFailure,
  AutoLoginRegisterSuccess,
  CardLessRegister,
  CardLessRegisterSuccess,
  GetQuestions,
  GetQuestionsFailure,
  GetQuestionsSuccess,
  Register,
  RegisterFailure,
  RegisterSuccess,
  RewardPointsRegister,
  RewardPointsRegisterSuccess,
  SimpleRegister,
  SimpleRegisterFailure,
  SimpleRegisterSuccess,
  SmoothRegister,
  SmoothRegisterFailure,
  SmoothRegisterSuccess,
} from './register.actions';
import { RegisterService } from './register.service';

/**
 * Emitted ahead of the request by the card, cardless and single sign-on ways, so an attempt is
 * counted even if it fails. The autologin way does not send it.
 */
const STARTED = SendTrack({ tagId: TrackingTags.Regis_41, kValue: '-1', value: -1 });
/**
 * Sent after a successful registration with or without a card. The autologin and single sign-on
 * ways finish without it.
 */
const ENDED = SendTrack({ tagId: TrackingTags.Regis_5, kValue: 'registerStep4' });

/**
 * Serves as error code and as tracked value. Both codes for an existing account are therefore
 * counted under this one value.
 */
const EXISTS = 'user.error.email.already_exist';
/** Tracking event by error code */
const COUNTED = new Map<string | undefined, [tagId: TrackingTags, kValue: string]>([
  [EXISTS, [TrackingTags.Regis_42, EXISTS]],
  ['user.already.exist.error', [TrackingTags.Regis_42, EXISTS]],
  ['error.invalid_create_token', [TrackingTags.Regis_43, 'cardless_register.invalid_token']],
]);

/**
 * Effects with dispatch: false may end in anything, such as the result of a navigation. The
 * streams of the others must emit nothing but actions, because NgRx dispatches what they emit.
 */
@Injectable()
export class RegisterEffect {
  private readonly actions$ = inject(Actions);
  private readonly alerts = inject(AlertService);
  private readonly drafts = inject(DraftService);
  private readonly opening = inject(SessionOpeningService);
  private readonly pages = inject(OpenPagesService);
  private readonly questions = inject(RegisterQuestionService);
  private readonly registration = inject(RegisterService);
  private readonly router = inject(Router);
  /**
   * Keeps the card and create token between the card check or link and the registration. register$
   * spreads the card after the form's values, so the card wins if a key occurs in both. It calls
   * forget only when the token has arrived, which lets a refused member retry with the same card,
   * and before keepSession, so that the new session is stored last.
   */
  private readonly start = inject(RegistrationStartService);
  private readonly store = inject(Store);
  /**
   * A signal, so that the token can be read at the moment an answer arrives instead of when the
   * request was sent.
   */
  private readonly jwt = this.store.selectSignal(selectJwt);

  /** Opens the questions for new members, or the welcome page if there are none. */
  readonly getQuestions$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GetQuestions),
      switchMap(({ payload: name }) =>
        forkJoin([
          // The questions are optional: ignore errors.
          this.questions.getQuestions().pipe(catchError(() => of([]))),
          this.store.select(selectUser).pipe(
            map(({ loggedIn, user }) => loggedIn && user),
            filter((user) => !!user),
            take(1),
          ),
        ]).pipe(
          switchMap(([questions, user]) => [
            InitializeCookies({ requiredOnly: false, userId: (user && user.id) || undefined }),
            (questions.length ? GetQuestionsSuccess : GetQuestionsFailure)({ questions, name }),
          ]),
          duringSession(this.store),
        ),
      ),
    ),
  );

  /**
   * The name given to GetQuestions is the first part of the address: register leads to
   * /register/quiz-question and autologin to /autologin/quiz-question.
   */
  readonly getQuestionsSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(GetQuestionsSuccess),
        tap(({ payload: { name } }) => void this.router.navigateByUrl(`/${name}/quiz-question`)),
      ),
    { dispatch: false },
  );

  /**
   * Failure also covers a programme without questions. getQuestions$ turns an error into an empty
   * list, and a length of 0 selects this action, so both cases open the confirmation page.
   */
  readonly getQuestionsFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(GetQuestionsFailure),
        tap(({ payload: { name } }) => void this.router.navigateByUrl(`/${name}/confirmation`)),
      ),
    { dispatch: false },
  );

  // Registration with a card

  readonly register$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Register),
      switchMap(({ payload }) =>
        concat(
          of(STARTED),
          defer(() => this.start.getCard()).pipe(
            switchMap((card) => this.registration.register({ ...payload, ...card })),
            switchMap((token) =>
              from(this.start.forget()).pipe(
                switchMap(() => this.opening.keepSession(token)),
                map(() => RegisterSuccess(token)),
              ),
            ),
            orElse(RegisterFailure),
          ),
        ),
      ),
    ),
  );

  /**
   * By now register$ has waited for keepSession, so the session is in place before MemberArrived
   * and GetQuestions go out. The array is dispatched in its order.
   */
  readonly registerSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(RegisterSuccess),
      switchMap(() => [ENDED, MemberArrived({ way: 'registration' }), GetQuestions('register')]),
    ),
  );

  /** Null clears the error and is not tracked. */
  readonly registerFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(RegisterFailure),
        tap(({ payload: value }) => {
          // For null the lookup finds nothing, the empty array leaves tagId undefined and no event
          // is sent. The code error.invalid_create_token gives Regis_43 with
          // cardless_register.invalid_token. The event is dispatched by hand because this effect
          // must not emit: its stream still carries RegisterFailure, which would trigger it again
          // without end.
          const [tagId, kValue] = COUNTED.get(value?.message_code) ?? [];
          if (tagId) this.store.dispatch(SendTrack({ tagId, kValue, value }));
        }),
      ),
    { dispatch: false },
  );

  // First connection after an autologin link, with the link's token

  readonly autoLoginRegister$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AutoLoginRegister),
      switchMap(({ payload }) =>
        this.registration.autologinRegister(payload).pipe(
          switchMap((answer) => {
            // Without a token in the state nothing is stored, but the success action still
            // follows, with token null. Otherwise the user from the answer is stored along with
            // the token.
            const token = this.jwt() ?? null;
            // Stored for a reload
            return (token ? this.opening.keepSession(token, answer.user) : of(undefined)).pipe(
              map(() => AutoLoginRegisterSuccess({ ...answer, token })),
            );
          }),
          orElse(AutoLoginRegisterFailure),
        ),
      ),
    ),
  );

  /**
   * The first switchMap waits until the start data are removed; only then are the arrival and the
   * questions announced. In the card way this removal happens earlier, before the success action.
   */
  readonly autoLoginRegisterSuccess$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AutoLoginRegisterSuccess),
      switchMap(() => this.start.forget()),
      switchMap(() => [MemberArrived({ way: 'registration' }), GetQuestions('autologin')]),
    ),
  );

  // Link of the insurer or broker, which contains card and member

  readonly smoothRegister$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SmoothRegister),
      switchMap(({ payload }) =>
        this.registration
          .smoothRegister(payload)
          .pipe(map(SmoothRegisterSuccess), orElse(SmoothRegisterFailure)),
      ),
    ),
  );

  /**
   * The reason for the refusal is not shown: each failed link gets the same message and leads to
   * the start page.
   */
  readonly smoothRegisterFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SmoothRegisterFailure),
        tap(() => this.refuseLink()),
      ),
    { dispatch: false },
  );

  /**
   * The last argument becomes the name of the query parameter, here giving
   * /register/information?smooth-register=1.
   */
  readonly smoothRegisterSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SmoothRegisterSuccess),
        switchMap(({ payload: { card, createToken } }) =>
          this.openForm(card.card_number, createToken, 'smooth-register'),
        ),
      ),
    { dispatch: false },
  );

  // Registration without a card

  readonly cardLessRegister$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CardLessRegister),
      switchMap(({ payload: { cardLessRegisterRequest, reCaptchaToken } }) =>
        concat(
          of(STARTED),
          this.registration
            .cardlessRegister(cardLessRegisterRequest, reCaptchaToken)
            .pipe(map(CardLessRegisterSuccess), orElse(RegisterFailure)),
        ),
      ),
    ),
  );

  /**
   * No session is opened here, since the address has to be confirmed first. The draft and the
   * start data are removed before the page changes, so a form opened later does not find them.
   */
  readonly cardLessRegisterSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(CardLessRegisterSuccess),
        switchMap(async () => {
          this.drafts.forget();
          this.store.dispatch(ENDED);
          await this.start.forget();
          await this.router.navigateByUrl('/register/to-confirm');
        }),
      ),
    { dispatch: false },
  );

  // Link requested by mail

  readonly simpleRegister$ = createEffect(() =>
    this.actions$.pipe(
      ofType(SimpleRegister),
      switchMap(({ payload: { simpleRegisterToken } }) =>
        this.registration.checkSimpleRegisterToken(simpleRegisterToken).pipe(
          map(SimpleRegisterSuccess),
          catchError(() => of(SimpleRegisterFailure())),
        ),
      ),
    ),
  );

  /**
   * Same path as smoothRegisterSuccess$, except that this answer names its fields card_info and
   * create_token.
   */
  readonly simpleRegisterSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SimpleRegisterSuccess),
        switchMap(({ payload: { card_info, create_token } }) =>
          this.openForm(card_info.card_number, create_token, 'simple-register'),
        ),
      ),
    { dispatch: false },
  );

  /**
   * Unlike the failure of a smooth link, this one also drops the session. The navigation does not
   * wait for that to finish.
   */
  readonly simpleRegisterFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(SimpleRegisterFailure),
        tap(() => {
          void this.opening.dropSession();
          this.refuseLink();
        }),
      ),
    { dispatch: false },
  );

  // After single sign-on, with accepted terms

  readonly rewardPointsRegister$ = createEffect(() =>
    this.actions$.pipe(
      ofType(RewardPointsRegister),
      switchMap(({ payload: { rewardPointsRegisterRequest } }) =>
        concat(
          of(STARTED),
          this.registration
            .rewardPointsRegister(rewardPointsRegisterRequest)
            .pipe(map(RewardPointsRegisterSuccess), orElse(RegisterFailure)),
        ),
      ),
    ),
  );

  /** The new member signs in once more: the provider still has their session. */
  readonly rewardPointsRegisterSuccess$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(RewardPointsRegisterSuccess),
        tap(() => void this.router.navigateByUrl('/sso-direct')),
      ),
    { dispatch: false },
  );

  /** Replaces the link in the history: it contains a token. */
  private async openForm(cardNumber: string, createToken: string, way: string): Promise<void> {
    const form = '/register/information';
    // Checked before anything is stored, so a programme that keeps this page closed leaves no card
    // behind and the visitor sees the same message as for a failed link.
    if (!this.pages.isOpen(form)) {
      this.refuseLink();
      return;
    }
    // Waits until the card is stored, because the form reads it while it is being built. An error
    // in storing is swallowed, and the form opens all the same.
    await this.start.begin({ cardNumber, createToken }).catch(() => undefined);
    await this.leave(this.router.createUrlTree([form], { queryParams: { [way]: 1 } }));
  }

  /**
   * Shared by failed exchanges and by a closed form page. The navigation is started without
   * waiting, so callers go on at once.
   */
  private refuseLink(): void {
    this.alerts.error('ZELBO.register.link_failed');
    void this.leave(this.router.createUrlTree(['/']));
  }

  /**
   * With replaceUrl the new address takes the place of the current history entry, so the back
   * button does not return to the link and start its exchange again. Both the opened form and the
   * refusal leave this way.
   */
  private leave(address: UrlTree): Promise<boolean> {
    return this.router.navigateByUrl(address, { replaceUrl: true });
  }
}

/** Maps an error to an action. */
const orElse =
  <Failure extends Action>(fail: (refusal: ApiErrorBody) => Failure) =>
  <Success>(answer$: Observable<Success>): Observable<Success | Failure> =>
    answer$.pipe(catchError((failure: unknown) => of(fail(storedFailure(failure)))));
