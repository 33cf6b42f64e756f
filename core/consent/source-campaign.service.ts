import { inject, Injectable } from '@angular/core';
import { TrackingService } from './tracking.service';
import { StorageService } from '../device/storage.service';

const STORAGE_KEY = 'sourceCampaign';
const LIFETIME = 24 * 60 * 60 * 1000;

/** Keeps the campaign of the visit for one day, for all tracking events. */
@Injectable({ providedIn: 'root' })
export class SourceCampaignService {
  private readonly storage = inject(StorageService);
  private readonly tracking = inject(TrackingService);

  /** Without a new code, the stored one is used. */
  async initSourceCampaign(sourceCampaign?: string): Promise<void> {
    const { sourceCampaign$ } = this.tracking;
    // If storage fails, the campaign is lost at the next page load.
    if (sourceCampaign) {
      sourceCampaign$.next(sourceCampaign);
      await this.storage.setItem(STORAGE_KEY, sourceCampaign, LIFETIME).catch(() => null);
      return;
    }
    const before = sourceCampaign$.value;
    const stored = await this.storage.getItem<string>(STORAGE_KEY).catch(() => null);
    // The URL may have set a newer one in the meantime.
    if (stored && sourceCampaign$.value === before) sourceCampaign$.next(stored);
  }

  async removeSourceCampaign(): Promise<void> {
    this.tracking.sourceCampaign$.next(null);
    await this.storage.removeItem(STORAGE_KEY).catch(() => undefined);
  }
}
