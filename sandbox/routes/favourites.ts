/*
 * Adds, removes and lists a member's favourite partners. Changes arrive with a partner's slug but
 * are stored by id, and both lists turn the stored ids back into partner records.
 */
import { envelope, memberApi, refusal } from '../api';
import { field } from '../form';
import { listed } from '../partner-records';
import { partnerBySlug } from '../partners';
import { Route } from '../route';
import { favouritesOf, setFavourite } from '../world/member-partners';
import { byId } from '../world/selections';

export const routes: Route[] = [
  ...['add', 'remove'].map((action) =>
    memberApi('POST', `/:language/:key/user/favoris/${action}`, ({ member, body }, state) => {
      // One handler serves both paths, and the action captured from the path decides between
      // adding and removing.
      const partner = partnerBySlug(field(body, 'partner_slug'));
      // An unknown slug is answered with status 200, so callers must look at the body to notice
      // it.
      if (!partner) {
        // These requests put the code into `message`.
        return refusal(200, 'partner.error.unknown', { message: 'partner.error.unknown' });
      }
      setFavourite(member.record.id, partner.id, action === 'add', state);
      return envelope(null);
    }),
  ),
  memberApi('POST', '/:language/:key/user/favoris/list', (call, state) =>
    envelope({
      results: byId(favouritesOf(call.member.record.id, state)).map((partner) =>
        listed(partner, call, state),
      ),
    }),
  ),
  // The same list without an envelope.
  memberApi('GET', '/:language/:key/favorite/partners', (call, state) => ({
    body: byId(favouritesOf(call.member.record.id, state)).map((partner) =>
      listed(partner, call, state),
    ),
  })),
];
