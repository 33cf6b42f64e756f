import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** What the page is to ask the member about consents. Every page needs it; the answers are saved elsewhere. */
@Injectable({ providedIn: 'root' })
export class OptInPromptsService {
  /** The consent banner is to be shown; in the style "notif", the panel below the header's bell is open. */
  readonly displayOptInBanner$ = new BehaviorSubject(false);

  /** The programme wants the consent dialog after this sign-in. */
  readonly displayOptInModal$ = new BehaviorSubject(false);
}
