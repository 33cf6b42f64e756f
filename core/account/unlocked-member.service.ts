import { inject, Injectable } from '@angular/core';
import { StorageService } from '../device/storage.service';
import type { UnlockedMember } from './personal-information.service';

const KEY = 'updateUser';
/** Short, in case the member leaves the device unattended. */
const LIFETIME = 30 * 60 * 1000;

/** Stores the unlocked member record. Signing out removes it too. */
@Injectable({ providedIn: 'root' })
export class UnlockedMemberService {
  private readonly storage = inject(StorageService);

  async keep(member: UnlockedMember): Promise<void> {
    await this.storage.setItem(KEY, member, LIFETIME);
  }

  /** Null if the stored record belongs to another member. */
  async read(id: number): Promise<UnlockedMember | null> {
    const stored = await this.storage.getItem<UnlockedMember>(KEY).catch(() => null);
    return stored?.id === id ? stored : null;
  }

  /** If storage fails, the entry expires. */
  async forget(): Promise<void> {
    await this.storage.removeItem(KEY).catch(() => undefined);
  }
}
