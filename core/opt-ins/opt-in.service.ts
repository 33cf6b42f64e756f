import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** What the page offers a member who has not answered about the newsletter yet. */
@Injectable({ providedIn: 'root' })
export class OptInService {
  /** The consent banner is to be shown. */
  readonly displayOptInBanner$ = new BehaviorSubject(false);

  /** The programme wants the consent dialog after this sign-in. */
  readonly displayOptInModal$ = new BehaviorSubject(false);
}
