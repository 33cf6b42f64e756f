import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { filter, switchMap, tap } from 'rxjs';
import { ModulesService } from '../programme/modules.service';
import { SettingsService } from '../programme/settings.service';
import { LogoutSuccess, OAuthLogoutSuccess } from '../session/logout.actions';
import { GetUserSuccess, MemberArrived, type WayIn } from '../session/user.actions';
import { OptInPromptsService } from './opt-in-prompts.service';

/** Sign-ins after which the consent dialog may open */
const WAYS_WITH_DIALOG: readonly WayIn[] = ['password', 'autologin', 'one-time-link'];

/** Decides when the consent banner and dialog show. */
@Injectable()
export class OptInEffect {
  private readonly actions$ = inject(Actions);
  private readonly modules = inject(ModulesService);
  private readonly prompts = inject(OptInPromptsService);
  private readonly settings = inject(SettingsService);

  readonly offerDialog$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(MemberArrived),
        filter(({ payload: { way } }) => WAYS_WITH_DIALOG.includes(way)),
        switchMap(() => this.modules.checkModulesEnabled(['opt_in_modal'])),
        tap((isWanted) => this.prompts.displayOptInModal$.next(isWanted)),
      ),
    { dispatch: false },
  );

  /** Shows the banner to members without the newsletter. In the style "notif" the header's bell opens it. */
  readonly offerBanner$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(GetUserSuccess),
        switchMap(({ payload: { optIn } }) =>
          this.settings.getSettingOnce().pipe(
            tap(({ definition: { modules } }) => {
              if (modules?.['opt_in_banner']?.value?.['style'] !== 'notif') {
                this.prompts.displayOptInBanner$.next(!optIn);
              }
            }),
          ),
        ),
      ),
    { dispatch: false },
  );

  /** The next member must not see the prompts of the last one. */
  readonly signedOut$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(LogoutSuccess, OAuthLogoutSuccess),
        tap(() => {
          this.prompts.displayOptInBanner$.next(false);
          this.prompts.displayOptInModal$.next(false);
        }),
      ),
    { dispatch: false },
  );
}
