import { Route } from '../route';

/** Asked by `npm start` to know when the sandbox is up. */
export const routes: Route[] = [
  { method: 'GET', path: '/health', handle: () => ({ body: { status: 'ok' } }) },
];
