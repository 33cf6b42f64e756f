/*
 * Tells a member which terms are still to be accepted and records each acceptance. Pending types
 * sit in `member.terms`; accepting one removes it, and an empty or missing list means up to date.
 */
import { envelope, memberApi, refusal } from '../api';
import { Route } from '../route';

/** Terms that a member must accept: the programme's and the broker's. */
export const routes: Route[] = [
  memberApi('GET', '/:language/:key/cgu/verify', ({ member, programme }) => ({
    body: {
      isUpToDate: !member.terms?.length,
      cguToAccept: (member.terms ?? []).map((type) => ({
        id: `terms-${type}`,
        type,
        filename: `${type ? 'courtier' : 'membre'}-${programme.language}.pdf`,
      })),
    },
  })),
  memberApi('POST', '/:language/:key/cgu/accept/:id', ({ member, params }) => {
    const type = member.terms?.find((pending) => params['id'] === `terms-${pending}`);
    // Compared with undefined because a type may be falsy: that is the one whose file name starts
    // with `membre`.
    if (type === undefined) {
      return refusal(404, 'cgu.error.unknown');
    }
    member.terms = member.terms?.filter((pending) => pending !== type);
    return envelope(null, 'cgu.accepted.success', { message: 'cgu.accepted.success' });
  }),
];
