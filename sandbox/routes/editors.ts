/*
 * Lets editors change the site's texts. The first request tells the page what may be edited and
 * gives other visitors an empty list; the other two refuse members who are not editors.
 */
import { api, envelope, memberApi, refusal } from '../api';
import { field } from '../form';
import { Route } from '../route';
import { editedTexts } from '../texts';

const EDITABLE_STATES = ['', 'partner', 'product', 'payment', 'category', 'partner-list'];

/** Requests of editors who change texts on the site. */
export const routes: Route[] = [
  api('GET', '/:language/:key/entity-information/get-eligible-states', ({ member }) =>
    envelope({ eligible_states_to_edit: member?.isEditor ? EDITABLE_STATES : [] }),
  ),
  memberApi('GET', '/:language/:key/entity-information/get-entity-information', (call) =>
    call.member.isEditor
      ? envelope({
          link: `/sandbox/outside/back-office/${encodeURIComponent(field(call.query, 'state') ?? '')}`,
        })
      : refusal(403, 'editor.error.not_allowed'),
  ),
  memberApi('POST', '/:language/:key/entity-information/save-text', (call, state) => {
    const key = field(call.body, 'key');
    const value = field(call.body, 'value');
    if (!call.member.isEditor) return refusal(403, 'editor.error.not_allowed');
    // An empty value is accepted, so an editor can blank a text; only a missing one is refused.
    if (!key || value === undefined) return refusal(400, 'user.error.missing_parameter');
    // The edit applies to the language of the call, leaving the other one unchanged.
    editedTexts.of(state)[call.programme.language].set(key, value);
    return envelope(null);
  }),
];
