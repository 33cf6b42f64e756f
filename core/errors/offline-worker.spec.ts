/*
 * Checks that the worker is registered in production on the web, but neither in the phone app nor
 * in development.
 */
import { PROGRAM_ENVIRONMENT_MOCK } from '../samples/program.samples';
import { registerOfflineWorker } from './offline-worker';

it.each([
  { production: true, host: 'web', registers: 1 },
  { production: true, host: 'application', registers: 0 },
  { production: false, host: 'web', registers: 0 },
])('offline worker of $host, production $production', ({ production, host, registers }) => {
  // Must return a promise, since registerOfflineWorker calls catch on the result.
  const register = vi.fn(() => Promise.resolve());
  registerOfflineWorker({ ...PROGRAM_ENVIRONMENT_MOCK, production, host }, {
    register,
  } as unknown as ServiceWorkerContainer);
  expect(register).toHaveBeenCalledTimes(registers);
});
