import type { RouterReducerState } from '@ngrx/router-store';
import type { ShopState } from '../cart/shop.reducer';
import type { CookiesState } from '../consent/cookies.reducer';
import type { TrackingState } from '../consent/tracking.reducer';
import type { LangState } from '../languages/lang.reducer';
import type { FormsErrorsState } from '../session/forms-errors.reducer';
import type { UserState } from '../session/user.model';
import type { SurveyState } from '../surveys/survey.reducer';

/** Everything that several screens share for the life of the page. Nothing of it is stored. */
export interface AppState {
  router: RouterReducerState;
  lang: LangState;
  user: UserState;
  formsErrors: FormsErrorsState;
  shop: ShopState;
  tracking: TrackingState;
  cookies: CookiesState;
  survey: SurveyState;
}
