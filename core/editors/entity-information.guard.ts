import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { combineLatest, filter, take, takeUntil } from 'rxjs';
import { EntityInformationService } from './entity-information.service';
import { SettingsService } from '../programme/settings.service';

/** Tells the editors' toolbar which page is open. Always allows the navigation, without delay. */
export const EntityInformationGuard: CanActivateFn = ({ data }, { url }) => {
  const editor = inject(EntityInformationService);
  editor.pageLeft$.next();
  // After a page load, the editor's rights arrive later.
  const isEditor$ = editor.eligibleStates$.pipe(filter((states) => !!states?.length));
  combineLatest([inject(SettingsService).getSetting(), isEditor$])
    .pipe(take(1), takeUntil(editor.pageLeft$))
    .subscribe(([{ definition, programId }]) => {
      editor.editableParams.state$.next(data['state'] ?? '');

      const [path] = url.split(/[?#]/);
      const param = path.slice(path.lastIndexOf('/') + 1);
      const isPayment = param === 'payment';
      if (isPayment && programId) definition.id = programId;
      editor.editableParams.param$.next(isPayment && definition.id ? String(definition.id) : param);
    });
  return true;
};
