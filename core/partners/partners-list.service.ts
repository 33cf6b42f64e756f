import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import type { PartnersList } from './category.model';

@Injectable({ providedIn: 'root' })
export class PartnersListService {
  /** The list on display. */
  readonly partnersList$ = new BehaviorSubject<PartnersList | null>(null);
}
