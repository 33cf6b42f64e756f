import { api, envelope, refusal } from '../api';
import { field } from '../form';
import { Route } from '../route';
import { Slice } from '../state';

/** The newest version in the app stores. */
export const appStores = new Slice(() => ({ version: '2.4.0', is_required: false }));

export const routes: Route[] = [
  // `content` is null for the newest version.
  api('GET', '/:language/:key/app/updates', ({ query }, state) => {
    const version = field(query, 'version');
    if (!version || !['ios', 'android'].includes(field(query, 'platform') ?? '')) {
      return refusal(400, 'user.error.missing_parameter');
    }
    const newest = appStores.of(state);
    return envelope(version === newest.version ? null : newest);
  }),
];
