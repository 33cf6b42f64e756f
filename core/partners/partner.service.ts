import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

export interface PartnerDetail {
  id: number;
  name: string;
}

@Injectable({ providedIn: 'root' })
export class PartnerService {
  /** The partner on display. */
  readonly partnerDetail$ = new BehaviorSubject<PartnerDetail | null>(null);
}
