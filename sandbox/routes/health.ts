import { demoMember } from '../demo-member';
import { Route } from '../route';

/** `npm start` waits for this answer, then prints the demo member. */
export const routes: Route[] = [
  { method: 'GET', path: '/health', handle: () => ({ body: { status: 'ok', demoMember } }) },
];
