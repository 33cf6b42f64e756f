/*
 * Lets a guest with a teaser link look around. One route exchanges the link's token for a member
 * token and record; the other two, made from one template, only check the link and say which
 * category or selection to open.
 */
import { api, refusal } from '../api';
import { categories, idIn } from '../categories';
import { followLink } from '../links';
import { issueToken, memberById } from '../members';
import { Route } from '../route';

/** Invitations to look around before signing in. No envelopes. */
export const routes: Route[] = [
  api('GET', '/:language/:key/teaser/:token', ({ params }, state) => {
    const guest = memberById(followLink('teaser', params['token'], state), state);
    return guest
      ? { body: { token: issueToken(guest), user: guest.record } }
      : refusal(400, 'user.error.link_expired');
  }),
  ...(['category', 'selection'] as const).map((target) =>
    api(
      'GET',
      `/:language/:key/teaser/${target}/check_preview_token/:token`,
      ({ params, programme }, state) => {
        // The link only has to be valid here: what it leads to is not used, and no token is
        // issued.
        if (!followLink('teaser', params['token'], state)) {
          return refusal(400, 'user.error.link_expired');
        }
        // The preview shows the first category and, for a selection, the first list in it.
        const [category] = categories;
        const [list] = category.lists;
        return {
          body: {
            categoryId: idIn(programme, category),
            categoryTitle: category[programme.language].title,
            ...(target === 'selection' && {
              selectionId: list.id,
              selectionTitle: list[programme.language],
            }),
          },
        };
      },
    ),
  ),
];
