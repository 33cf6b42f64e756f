import { envelope, memberApi, refusal } from '../api';
import { offerById } from '../partners';
import { Route } from '../route';
import { Slice } from '../state';
import { openOffer, pointsOf } from '../world/points';

/** When the provider of the points last took points for nothing, by member and partner. */
const freeBurns = new Slice(() => new Map<string, number>());

const SAME_MOMENT = 500;

export const routes: Route[] = [
  // Answered bare.
  ...['get-points', 'get-points/force'].map((path) =>
    memberApi('GET', `/:language/:key/reward-points/${path}`, ({ member }, state) => ({
      body: { value: pointsOf(member.record.id, state) },
    })),
  ),
  memberApi('POST', '/:language/:key/reward-points/burn/:id', ({ member, params }, state) => {
    const found = offerById(params['id']);
    if (found?.offer.points === undefined) {
      return refusal(404, 'offer.error.unknown');
    }
    if (!openOffer(found.offer, member.record.id, state)) {
      return refusal(400, 'user.rewardpoints.burn.not_enought_points');
    }
    if (found.offer.points === 0) {
      // The provider stumbles over two of these for one partner at once, though it notes them both.
      const burns = freeBurns.of(state);
      const place = `${member.record.id} ${found.partner.id}`;
      const last = burns.get(place) ?? 0;
      burns.set(place, Date.now());
      if (Date.now() - last < SAME_MOMENT) {
        return refusal(500, 'user.rewardpoints.burn.provider_error', {
          message: 'Adelya API error.',
        });
      }
    }
    return envelope(null);
  }),
];
