import { inject, Injectable } from '@angular/core';
import { StorageService } from '../device/storage.service';
import type { UnlockedMember } from './personal-information.service';

const KEY = 'updateUser';
/** Who leaves the device does not leave it open for long. */
const LIFETIME = 30 * 60 * 1000;

/** Keeps, for a while, that the member has shown the password. It goes with the session too. */
@Injectable({ providedIn: 'root' })
export class UnlockedMemberService {
  private readonly storage = inject(StorageService);

  async keep(member: UnlockedMember): Promise<void> {
    await this.storage.setItem(KEY, member, LIFETIME);
  }

  /** Null unless it is this member who has shown the password. */
  async read(id: number): Promise<UnlockedMember | null> {
    const stored = await this.storage.getItem<UnlockedMember>(KEY).catch(() => null);
    return stored?.id === id ? stored : null;
  }

  /** A device that refuses lets it run out. */
  async forget(): Promise<void> {
    await this.storage.removeItem(KEY).catch(() => undefined);
  }
}
