import { memberApi } from '../api';
import { Route } from '../route';

/** Reward points. Answered bare, without an envelope. */
export const routes: Route[] = ['get-points', 'get-points/force'].map((path) =>
  memberApi('GET', `/:language/:key/reward-points/${path}`, () => ({ body: { value: 1240 } })),
);
