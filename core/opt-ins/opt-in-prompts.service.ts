import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** Display flags of the consent prompts. Apart from `OptInService`, because every page needs them. */
@Injectable({ providedIn: 'root' })
export class OptInPromptsService {
  /** Shows the consent banner; in the style "notif", the panel below the header's bell */
  readonly displayOptInBanner$ = new BehaviorSubject(false);

  /** Shows the consent dialog after this sign-in */
  readonly displayOptInModal$ = new BehaviorSubject(false);
}
