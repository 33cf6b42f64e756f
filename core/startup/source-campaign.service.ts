import { inject, Injectable } from '@angular/core';
import { TrackingService } from '../consent/tracking.service';
import { StorageService } from './storage.service';

const STORAGE_KEY = 'sourceCampaign';
const LIFETIME = 24 * 60 * 60 * 1000;

/** Remembers for a day which campaign brought the visitor: every usage event names it. */
@Injectable({ providedIn: 'root' })
export class SourceCampaignService {
  private readonly storage = inject(StorageService);
  private readonly tracking = inject(TrackingService);

  /** Keeps the code that the address brought; without one, the one kept earlier holds. */
  async initSourceCampaign(sourceCampaign?: string): Promise<void> {
    if (sourceCampaign) {
      this.tracking.sourceCampaign$.next(sourceCampaign);
      await this.storage.setItem(STORAGE_KEY, sourceCampaign, LIFETIME);
      return;
    }
    const stored = await this.storage.getItem<string>(STORAGE_KEY);
    if (stored) this.tracking.sourceCampaign$.next(stored);
  }

  async removeSourceCampaign(): Promise<void> {
    this.tracking.sourceCampaign$.next(null);
    await this.storage.removeItem(STORAGE_KEY);
  }
}
