import { inject } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { SettingsService } from '../programme/settings.service';
import { StorageService } from '../device/storage.service';

/** For visitors whose card number has been checked, or everybody where registration is open. */
export const RegisterGuard: CanActivateFn = async () => {
  const router = inject(Router);
  const storage = inject(StorageService);
  // A device that refuses to store anything has no card either.
  const stored = (key: string) => storage.getItem(key).catch(() => null);
  const [{ definition }, ...card] = await Promise.all([
    firstValueFrom(inject(SettingsService).getSetting()),
    stored('cardNumber'),
    stored('createToken'),
  ]);
  const isOpen = definition.modules?.['login_type']?.value?.['open'];
  return isOpen || !card.includes(null) ? true : router.createUrlTree(['/']);
};
