/*
 * On activation, waits in the background for the first settings, then publishes the route's
 * `state` data and an identifier taken from the address. Without eligible states, the editor's
 * values stay as they were.
 */
import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { take } from 'rxjs';
import { EntityInformationService } from '../editors/entity-information.service';
import { SettingsService } from '../startup/settings.service';

/** Tells the editors' toolbar what the page shows. Keeps nobody waiting, and lets everybody in. */
export const EntityInformationGuard: CanActivateFn = ({ data }, { url }) => {
  const editor = inject(EntityInformationService);
  inject(SettingsService)
    .getSetting()
    .pipe(take(1))
    .subscribe(({ definition, programId }) => {
      if (!editor.eligibleStates$.value?.length) return;
      editor.editableParams.state$.next(data['state'] ?? '');
      editor.isEditable$.next(true);

      const [path] = url.split('?');
      // The last segment without the query: `/fr/faq?tab=2` gives `faq`.
      const param = path.slice(path.lastIndexOf('/') + 1);
      const isPayment = param === 'payment';
      // On the payment page, a program's id takes precedence over the definition's own; with
      // neither, the param stays `payment`.
      if (isPayment && programId) definition.id = programId;
      editor.editableParams.param$.next(isPayment && definition.id ? String(definition.id) : param);
    });
  return true;
};
