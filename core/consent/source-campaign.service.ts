import { inject, Injectable } from '@angular/core';
import { TrackingService } from './tracking.service';
import { StorageService } from '../device/storage.service';

const STORAGE_KEY = 'sourceCampaign';
const LIFETIME = 24 * 60 * 60 * 1000;

/** Remembers for a day which campaign brought the visitor: every usage event names it. */
@Injectable({ providedIn: 'root' })
export class SourceCampaignService {
  private readonly storage = inject(StorageService);
  private readonly tracking = inject(TrackingService);

  /** Keeps the code that the address brought; without one, the one kept earlier holds. */
  async initSourceCampaign(sourceCampaign?: string): Promise<void> {
    const { sourceCampaign$ } = this.tracking;
    // A browser that refuses to store anything forgets the campaign with the page.
    if (sourceCampaign) {
      sourceCampaign$.next(sourceCampaign);
      await this.storage.setItem(STORAGE_KEY, sourceCampaign, LIFETIME).catch(() => null);
      return;
    }
    const before = sourceCampaign$.value;
    const stored = await this.storage.getItem<string>(STORAGE_KEY).catch(() => null);
    // The address may have brought a newer one meanwhile.
    if (stored && sourceCampaign$.value === before) sourceCampaign$.next(stored);
  }

  async removeSourceCampaign(): Promise<void> {
    this.tracking.sourceCampaign$.next(null);
    await this.storage.removeItem(STORAGE_KEY).catch(() => undefined);
  }
}
