import { AxeBuilder } from '@axe-core/playwright';
import { test as base, expect, Locator, Page } from '@playwright/test';
import { Fault } from '../sandbox/control';
import { demoMember } from '../sandbox/demo-member';
import { ExampleName, playProgramme } from '../sandbox/example-programmes';
import { issueToken, memberByEmail } from '../sandbox/members';
import { Received } from '../sandbox/route';
import { RunningServer, startServer } from '../sandbox/server';
import { Slice, State } from '../sandbox/state';

export { expect };

/** One usage event as the tracker receives it. */
export interface UsageEvent {
  readonly tagId: string;
  readonly kValue: unknown;
  readonly value: unknown;
  readonly currentPage: string;
  readonly sessionId: string;
  readonly userId: string;
}

/** Controls the sandbox during a journey. Paths are written like those of its routes. */
export class Sandbox {
  constructor(private readonly server: RunningServer) {}

  /** Makes matching calls fail, `times` times or until the journey ends. */
  fail(path: string, status = 500, options: Partial<Fault> = {}): void {
    this.server.control.fault({ path, status, ...options });
  }

  /** Answers matching calls with this body, `times` times or until the journey ends. */
  answer(path: string, body: unknown, options: Partial<Fault> = {}): void {
    this.server.control.fault({ path, body, ...options });
  }

  /** Writes all answers of the programme API as another back end would, see `sandbox/handwriting.ts`. */
  rewriteAnswers(): void {
    this.server.control.rewriteAnswers();
  }

  /** Delays the usual answer. */
  delay(path: string, milliseconds: number, options: Partial<Fault> = {}): void {
    this.server.control.fault({ path, delay: milliseconds, ...options });
  }

  /** Holds matching calls back until the returned function is called. */
  hold(path: string): () => void {
    return this.server.control.hold(path);
  }

  /** Every call since the journey began, oldest first. */
  received(path?: string): Received[] {
    return this.server.control.received(path);
  }

  /** The usage events that the tracker received, of all tags or of those given. */
  events(...tags: string[]): UsageEvent[] {
    return this.received('/tracker/tracker')
      .map(({ body }) => body as UsageEvent)
      .filter(({ tagId }) => tags.length === 0 || tags.includes(tagId));
  }

  /**
   * Waits until every request has its answer, the delayed ones too, and the page has had time to show it.
   * Call it before checking that something did not happen.
   */
  async settled(page: Page): Promise<void> {
    await this.server.answered();
    await page.evaluate(
      () => new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve))),
    );
    await this.server.answered();
  }

  /** Switches the site to one of the example programmes, from the next page load on. */
  play(programme: ExampleName): void {
    playProgramme(programme, this.server.state);
  }

  reset(): void {
    this.server.control.reset();
  }

  /** Stores a session on the device, as an earlier visit would. */
  async signIn(page: Page, email = demoMember.email): Promise<void> {
    const member = memberByEmail(email, this.server.state);
    const items = { accessToken: issueToken(member), user: JSON.stringify(member?.record) };
    // The site must not run meanwhile: it would read the storage too early.
    await page.goto('/sandbox/health');
    await page.evaluate(
      ([name, session]) =>
        new Promise((resolve, reject) => {
          // Changes that an earlier page did not finish would count as newer.
          localStorage.clear();
          const opening = indexedDB.open(name);
          opening.onupgradeneeded = () => opening.result.createObjectStore(name);
          opening.onerror = reject;
          opening.onsuccess = () => {
            const change = opening.result.transaction(name, 'readwrite');
            for (const [key, value] of Object.entries(session)) {
              change.objectStore(name).put(value, `${key}_data`);
              change.objectStore(name).put(Date.now() + 3_600_000, `${key}_expiry`);
            }
            change.oncomplete = () => resolve(opening.result.close());
            change.onabort = reject;
          };
        }),
      ['odalie', items] as const,
    );
  }

  /** Reads a slice of the sandbox's state, which the journey may change: `sandbox.of(mails)`. */
  of<T>(slice: Slice<T>): T {
    return slice.of(this.state);
  }

  /** The state that functions in `sandbox/world` take. */
  get state(): State {
    return this.server.state;
  }
}

/** Each worker has its own server, so parallel journeys share nothing. */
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

/** Sends the form of the open sign-in page. */
export async function sendPassword(page: Page, email: string): Promise<void> {
  await page.getByRole('textbox', { name: 'Adresse e-mail' }).fill(email);
  await page.getByRole('textbox', { name: 'Mot de passe' }).fill(demoMember.password);
  await page.getByRole('button', { name: 'Me connecter' }).click();
}

/** Opens a page as a member, and accepts the cookies. */
export async function visit(
  page: Page,
  sandbox: Sandbox,
  address: string,
  email?: string,
): Promise<void> {
  await sandbox.signIn(page, email);
  await page.goto(address);
  await page.getByRole('button', { name: /Tout accepter|Alles aanvaarden/ }).click();
  await expect(page.getByRole('dialog')).toBeHidden();
}

/** The device's storage, keys and values, as text. */
export const deviceText = (page: Page): Promise<string> =>
  page.evaluate(
    () =>
      new Promise<string>((resolve, reject) => {
        const opening = indexedDB.open('odalie');
        opening.onerror = reject;
        opening.onsuccess = () => {
          const entries = opening.result.transaction('odalie').objectStore('odalie');
          const keys = entries.getAllKeys();
          const values = entries.getAll();
          values.onsuccess = () => {
            opening.result.close();
            resolve(JSON.stringify([keys.result, values.result]));
          };
        };
      }),
  );

/** Counts the matches, once there are any: `count()` alone does not wait. */
export async function countOf(matches: Locator): Promise<number> {
  await expect(matches).not.toHaveCount(0);
  return matches.count();
}

/** Whether another element, such as a sticky bar, lies over the lower edge of this one. */
export const isCovered = (element: Locator): Promise<boolean> =>
  element.evaluate((own) => {
    const { left, bottom } = own.getBoundingClientRect();
    return !own.contains(document.elementFromPoint(left + 4, bottom - 4));
  });

/** Picks two open days of next month, which lies within the season: by default the first ones. */
export async function pickDays(page: Page, first = 0): Promise<void> {
  await page.getByRole('main').getByRole('button', { name: 'Quand venez-vous' }).click();
  const calendar = page.getByRole('dialog');
  await calendar.getByRole('button', { name: 'Mois suivant' }).click();
  const days = calendar.locator('.mat-calendar-body-cell:not(.mat-calendar-body-disabled)');
  await days.nth(first).click();
  await days.nth(first + 1).click();
}

/** Fails on serious accessibility problems. */
export async function expectAccessible(page: Page): Promise<void> {
  const { violations } = await new AxeBuilder({ page }).analyze();
  const serious = violations.filter(({ impact }) => impact === 'serious' || impact === 'critical');
  expect(serious.map(({ id, nodes }) => [id, ...nodes.map(({ html }) => html)])).toEqual([]);
}
