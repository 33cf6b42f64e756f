import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { SettingsService } from '../programme/settings.service';
import { StorageService } from '../device/storage.service';

/** Requires a checked card, unless the programme is open to everyone. */
export const RegisterGuard: CanActivateFn = async () => {
  const router = inject(Router);
  const storage = inject(StorageService);
  // If storage fails, there is no card.
  const stored = (key: string) => storage.getItem(key).catch(() => null);
  const [{ definition }, ...card] = await Promise.all([
    firstValueFrom(inject(SettingsService).getSetting()),
    stored('cardNumber'),
    stored('createToken'),
  ]);
  const isOpen = definition.modules?.['login_type']?.value?.['open'];
  return isOpen || !card.includes(null) ? true : router.createUrlTree(['/']);
};
