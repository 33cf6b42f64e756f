/*
 * Answers the shop's requests for partners: single pages, previews behind a link, selections, and
 * a member's own lists. Each handler finds its partners, shapes them for the caller with listed,
 * page or preview, and sends the result in an envelope or as a bare body. Opening a v3 page also
 * calls visit with the member's id, and the last-seen list is read under that same id.
 */
import { api, ApiCall, envelope, memberApi, refusal } from '../api';
import { field } from '../form';
import { followLink } from '../links';
import { listed, page, preview } from '../partner-records';
import { partnerBySlug, partners } from '../partners';
import { Route } from '../route';
import { State } from '../state';
import { lastSeen, visit } from '../world/member-partners';
import { byId, endingSoon, selections } from '../world/selections';

/**
 * A missing, unreadable or zero parameter becomes undefined, so that limit=0 means no limit:
 * slice(0, undefined) keeps the whole list.
 */
const number = ({ query }: ApiCall, name: string) => Number(field(query, name)) || undefined;

/**
 * The segment must be a key of selections, because its entry is destructured without a check. The
 * routes below pass fixed names.
 */
const selection = (segment: string, call: ApiCall, state: State) => {
  const { title, picks } = selections[segment];
  return envelope({
    partners: {
      title: title[call.programme.language],
      subtitle: '',
      pics: '',
      partners: byId(picks)
        .slice(0, number(call, 'limit'))
        .map((partner) => listed(partner, call, state)),
    },
  });
};

export const routes: Route[] = [
  memberApi('GET', '/:language/:key/partner/v3/:slug', (call, state) => {
    const partner = partnerBySlug(call.params['slug']);
    if (!partner) {
      return refusal(404, 'partner.error.unknown');
    }
    // Comes after the lookup, so an unknown slug records no visit.
    visit(call.member.record.id, partner.id, state);
    return { body: page(partner, call, state) };
  }),
  memberApi('GET', '/:language/:key/partner/v2/:slug', (call, state) => {
    const partner = partnerBySlug(call.params['slug']);
    return partner
      ? envelope({ partner: listed(partner, call, state) })
      : refusal(200, 'partner.error.unknown');
  }),
  // Previews of partners that are not live, and of live ones through a teaser.
  api('POST', '/:language/:key/partner/check_preview_token', (call, state) => {
    const kind = field(call.body, 'teaser') ? 'teaser' : 'partner-preview';
    const subject = followLink(kind, field(call.body, 'token'), state);
    // A teaser link only has to be valid: its subject is not used, and the first partner is shown.
    const partner = kind === 'teaser' ? partners[0] : partnerBySlug(String(subject));
    // The check on subject refuses a dead link even for a teaser, where a partner is found
    // regardless.
    return subject !== undefined && partner
      ? envelope({ partner: preview(partner, call, state), offer_conditions: '' })
      : refusal(400, 'user.error.link_expired');
  }),

  // Visible to visitors.
  api('GET', '/:language/:key/program/selections/teasing_unconnected', (call, state) =>
    selection('teasing_unconnected', call, state),
  ),
  ...['month_selection', 'other-selection'].map((segment) =>
    memberApi('GET', `/:language/:key/program/selections/${segment}`, (call, state) =>
      selection(segment, call, state),
    ),
  ),

  // No envelope from here on.
  memberApi('GET', '/:language/:key/partner/user-last-seen', (call, state) => ({
    body: byId(lastSeen(call.member.record.id, state))
      .slice(0, number(call, 'limit'))
      .map((partner) => listed(partner, call, state)),
  })),
  memberApi('GET', '/:language/:key/partner/offers-last-minute', (call, state) => {
    // With offset=12 and no limit, the slice runs from 12 to 24, the second dozen.
    const offset = number(call, 'offset') ?? 0;
    return {
      body: endingSoon()
        .slice(offset, offset + (number(call, 'limit') ?? 12))
        .map((partner) => listed(partner, call, state)),
    };
  }),
];
