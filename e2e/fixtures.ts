import { AxeBuilder } from '@axe-core/playwright';
import { test as base, expect, Page } from '@playwright/test';
import { Fault } from '../sandbox/control';
import { Received } from '../sandbox/route';
import { RunningServer, startServer } from '../sandbox/server';
import { Slice } from '../sandbox/state';

export { expect };

/** The world outside the site, in the hands of a journey. Paths are written like those of its routes. */
export class Sandbox {
  constructor(private readonly server: RunningServer) {}

  /** Every matching call fails, until the journey ends or `times` are used up. */
  fail(path: string, status = 500, options: Partial<Fault> = {}): void {
    this.server.control.fault({ path, status, ...options });
  }

  /** The real answer comes, but late. */
  delay(path: string, milliseconds: number, options: Partial<Fault> = {}): void {
    this.server.control.fault({ path, delay: milliseconds, ...options });
  }

  received(path?: string): Received[] {
    return this.server.control.received(path);
  }

  reset(): void {
    this.server.control.reset();
  }

  /** What an area of the sandbox remembers, to read or to change: `sandbox.of(mails)`. */
  of<T>(slice: Slice<T>): T {
    return slice.of(this.server.state);
  }
}

/** Each worker has a server of its own, so journeys that run side by side share nothing. */
export const test = base.extend<{ sandbox: Sandbox }, { server: RunningServer }>({
  server: [
    async ({}, use) => {
      const server = await startServer({ port: 0, site: 'dist/member-site/browser' });
      await use(server);
      await server.close();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ server }, use) => use(server.url),
  sandbox: [
    async ({ server }, use) => {
      const sandbox = new Sandbox(server);
      sandbox.reset();
      await use(sandbox);
    },
    { auto: true },
  ],
});

/** Fails on whatever keeps people from using the page as it stands. */
export async function expectAccessible(page: Page): Promise<void> {
  const { violations } = await new AxeBuilder({ page }).analyze();
  const serious = violations.filter(({ impact }) => impact === 'serious' || impact === 'critical');
  expect(serious.map(({ id, nodes }) => [id, ...nodes.map(({ html }) => html)])).toEqual([]);
}
