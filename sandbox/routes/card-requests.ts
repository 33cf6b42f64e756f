/*
 * Offers the reasons for a new card and takes in requests for one. Requests that lack a field are
 * refused with the names of the missing fields; complete ones are added to the list of the state.
 */
import { api, envelope, refusal } from '../api';
import { field } from '../form';
import { Route } from '../route';
import { Slice } from '../state';

const reasons = {
  fr: {
    lost: 'J’ai perdu ma carte',
    stolen: 'On m’a volé ma carte',
    damaged: 'Ma carte est abîmée',
    renamed: 'Mon nom a changé',
  },
  nl: {
    lost: 'Ik ben mijn kaart kwijt',
    stolen: 'Mijn kaart is gestolen',
    damaged: 'Mijn kaart is beschadigd',
    renamed: 'Mijn naam is veranderd',
  },
};

/** Received requests for a card. */
export const cardRequests = new Slice((): Record<string, unknown>[] => []);

const always = ['civility', 'firstname', 'lastname', 'birthday', 'address', 'zipcode', 'city'];

export const routes: Route[] = [
  api('GET', '/:language/:key/card/ask-card/get-reasons', ({ programme }) =>
    envelope({ reasons: reasons[programme.language] }),
  ),
  api('POST', '/:language/:key/card/ask-card/ask', ({ body, member }, state) => {
    // A call with a member must give a reason for the new card; a call without one must fill in
    // `ask_physical_card` instead.
    const needed = [
      ...always,
      'country',
      'phone',
      'email',
      member ? 'reason' : 'ask_physical_card',
    ];
    // The fields are read from inside `ask`, and an empty text counts as missing.
    const missing = needed.filter((name) => !field(body, 'ask', name));
    if (missing.length) {
      const errors = Object.fromEntries(missing.map((name) => [name, 'missing']));
      return refusal(400, 'user.error.missing_parameter', { content: { errors } });
    }
    // The cast holds because the check above has already found fields inside `ask`. The whole
    // object is kept, including fields that were not checked.
    cardRequests.of(state).push((body as { ask: Record<string, unknown> }).ask);
    return envelope(null);
  }),
];
