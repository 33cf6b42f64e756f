/*
 * Handles a member's reward points: the balance, the history, spending points on an offer, and
 * giving them to a charity. Burning goes through openOffer and giving through donate, both under
 * the member's id. The only state kept here is the time of each member's last free burn per
 * partner, which serves to imitate a provider failure.
 */
import { ApiCall, envelope, memberApi, refusal } from '../api';
import { offerById } from '../partners';
import { Route } from '../route';
import { Slice } from '../state';
import { field } from '../form';
import { Charity, charities, donate, openCharity } from '../world/charities';
import { dayIn } from '../world/days';
import { movementsOf, openOffer, pointsOf } from '../world/points';

/** Time of the last free burn, by member and partner. */
const freeBurns = new Slice(() => new Map<string, number>());

/**
 * In milliseconds, like the Date.now() values it is compared with.
 */
const SAME_MOMENT = 500;
const DAY = 24 * 60 * 60 * 1000;

export const routes: Route[] = [
  ...['get-points', 'get-points/force'].map((path) =>
    memberApi('GET', `/:language/:key/reward-points/${path}`, ({ member }, state) => ({
      body: { value: pointsOf(member.record.id, state) },
    })),
  ),
  memberApi('GET', '/:language/:key/reward-points/get-historic', (call, state) => ({
    body: movementsOf(call.member.record.id, state).map(({ kinds, points, day }) => ({
      title: kinds.map((kind) => kind[call.programme.language]).join(' - '),
      points,
      date: `${day} 10:00:00`,
    })),
  })),
  memberApi('POST', '/:language/:key/reward-points/burn/:id', ({ member, params }, state) => {
    const found = offerById(params['id']);
    // Covers both an unknown offer and one that has no points price. An offer of 0 points passes
    // and is free.
    if (found?.offer.points === undefined) {
      return refusal(404, 'offer.error.unknown');
    }
    // Runs before the check on free burns, so the offer has already been opened when that check
    // answers 500.
    if (!openOffer(found.offer, found.partner.name, member.record.id, state)) {
      return refusal(400, 'user.rewardpoints.burn.not_enought_points');
    }
    if (found.offer.points === 0) {
      // The real provider fails at two free burns for one partner at once, though it records both.
      const burns = freeBurns.of(state);
      // The key names the partner and not the offer, so two different free offers of one partner
      // count as the same place.
      const place = `${member.record.id} ${found.partner.id}`;
      const last = burns.get(place) ?? 0;
      // Stored before the comparison, so a refused burn also restarts the wait: with burns at 0,
      // 400 and 800 ms, the second and the third both fail.
      burns.set(place, Date.now());
      if (Date.now() - last < SAME_MOMENT) {
        return refusal(500, 'user.rewardpoints.burn.provider_error', {
          message: 'Adelya API error.',
        });
      }
    }
    return envelope(null);
  }),

  memberApi('GET', '/:language/:key/csr-reward-points/:slug', (call, state) => {
    const charity = openCharity(call.params['slug'], state);
    // Refused with status 200.
    return charity ? envelope(charityRecord(charity, call)) : refusal(200, 'csr.error.unknown');
  }),
  memberApi('POST', '/:language/:key/csr-reward-points/:id/save', (call, state) => {
    const { member, params, body } = call;
    const charity = charities.of(state).find(({ id }) => String(id) === params['id']);
    // A charity that exists but that openCharity does not return is refused like an unknown one.
    if (!charity || !openCharity(charity.slug, state)) {
      return refusal(404, 'csr.error.unknown');
    }
    donate(charity, member.record.id, Number(field(body, 'amount')), state);
    return envelope(null);
  }),
];

/**
 * A goal of 5000 gives a pocMaxDonation of 500. The remaining days are the difference between two
 * calendar days, so the last day itself gives 0. Amount ids derive from the charity: the amounts
 * of charity 3 get 30, 31, 32 and so on.
 */
function charityRecord(charity: Charity, { programme }: ApiCall) {
  const { id, slug, title, goal, start, end, amounts } = charity;
  return {
    csr_reward_points: {
      id,
      title: title[programme.language],
      slug,
      maxThreshold: goal,
      pocMaxDonation: goal / 10,
      started_at: `${start}T00:00:00`,
      endedAt: `${end}T23:59:59`,
      remainingDays: (Date.parse(end) - Date.parse(dayIn(0))) / DAY,
      amounts: amounts.map((value, index) => ({ id: id * 10 + index, value })),
    },
    total_contribution: charity.given,
    poc_total_contribution: charity.givenByBroker,
    nb_participants: charity.participants,
  };
}
