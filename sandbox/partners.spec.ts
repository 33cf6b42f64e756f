/*
 * Tests the sandbox mostly through real HTTP requests to one server that all tests share. `ask`
 * adds the programme key and the sign-in, and small helpers such as `browse` and `offersOf` reduce
 * its replies to what a test compares. The server's state is reset before each test, so tests
 * don't build on each other, but the steps within a test often do: a code once given or points
 * once burnt change the next answer.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it } from 'vitest';
import { issueLink } from './links';
import { issueToken, memberByEmail } from './members';
import { partners } from './partners';
import { programmes } from './programmes';
import { RunningServer, startServer } from './server';
import { withBranches } from './world/branches';

/**
 * Taken by position: the first programme is the default for requests, and the second must be the
 * Dutch one, because the preview test expects Dutch text.
 */
const [{ key }, { key: dutchKey }] = programmes;
const lotte = 'lotte.peeters@example.com';
const marc = 'marc.dubois@example.com';

let server: RunningServer;
beforeAll(async () => {
  // Port 0 lets the system choose a free port, so requests must go through `server.url`.
  server = await startServer({ port: 0 });
});
afterAll(() => server.close());
// Tests give out codes, burn points and change favourites in the same server. Without this, offer
// 51201 could already have lost its code to an earlier test.
beforeEach(() => server.control.reset());

/** `body` is the form as it travels, without the key. */
async function ask(path: string, body?: string, email: string | null = lotte, apikey = key) {
  // Null means signed out. Leaving the argument out, or passing undefined, selects the default
  // member instead.
  const member = email === null ? undefined : memberByEmail(email, server.state);
  // Paths without `KEY` carry the key in the form alone. An empty string as body still makes a
  // POST, which the burn requests need; only undefined makes a GET.
  const reply = await fetch(`${server.url}/sandbox/api/fr/${path.replace('KEY', apikey)}`, {
    method: body === undefined ? 'GET' : 'POST',
    headers: {
      ...(member && { authorization: `Bearer ${issueToken(member)}` }),
      ...(body !== undefined && { 'content-type': 'application/x-www-form-urlencoded' }),
    },
    body: body === undefined ? undefined : `${body}&apikey=${apikey}`,
  });
  // The type `never` can be assigned to any other, so callers name the shape they expect without a
  // further cast. A reply that isn't JSON makes the test fail here.
  return { status: reply.status, body: (await reply.json()) as never };
}

/**
 * These interfaces name just the fields that the tests read, not the whole records.
 */
interface Listed {
  readonly id: number;
  readonly slug: string;
  readonly is_favorite: boolean;
}
interface Found {
  readonly results: readonly Listed[];
  readonly total: number;
}
interface Page {
  readonly offers: readonly {
    readonly id: number;
    readonly custom_coupon_id: number | null;
    readonly reward_points_access_needed: boolean;
  }[];
}

const browse = async (query: string): Promise<Found> =>
  (await ask('partner/catalog-search', query)).body;
/**
 * Loading a page also records a visit. The test of seen partners calls this for that effect alone.
 */
const offersOf = async (slug: string, email = lotte) =>
  ((await ask(`KEY/partner/v3/${slug}`, undefined, email)).body as Page).offers;
const slugs = (found: readonly Listed[]) => found.map(({ slug }) => slug);

describe('the catalogue', () => {
  it('has every partner on exactly one page', async () => {
    // Five pages of 15 reach 75 partners at most, so a larger catalogue needs more offsets here.
    const pages = await Promise.all(
      [0, 15, 30, 45, 60].map((offset) => browse(`limit=15&offset=${offset}&&`)),
    );
    const found = pages.flatMap(({ results }) => slugs(results));
    // The set shows that no partner is missing; the length of the plain list must then agree with
    // the total that the server reports.
    expect(new Set(found).size).toBe(partners.length);
    expect(found).toHaveLength(pages[0].total);
    expect(await browse('limit=15&offset=900&&')).toMatchObject({ results: [], limit: 15 });
  });

  // Each row gives a query, a slug that must be found and one that must not. An undefined slug
  // marks queries that should not match. `constructor` is a name that plain objects inherit, so a
  // filter looked up carelessly by name would find something.
  it.each([
    ['a category', 'categoryId=316', 'cyclo-sambre', 'tafel-negen'],
    ['a list of it', 'categoryId=314&partnersListId=43', 'cyclo-sambre', 'parc-des-cimes'],
    ['an access', 'filters%5B0%5D=card&', 'maison-verlinde', 'elektro-hendrickx'],
    [
      'either access',
      'filters%5B0%5D=card&filters%5B1%5D=online&',
      'elektro-hendrickx',
      'aqua-nova',
    ],
    ['a tag', '&tags%5B0%5D=5', 'tweede-leven', 'maison-verlinde'],
    ['nothing that exists', 'filters%5B0%5D=constructor&', undefined, 'maison-verlinde'],
    ['an unknown category', 'categoryId=999', undefined, 'maison-verlinde'],
  ])('narrows to %s', async (_, query, inside, outside) => {
    // The limit of 250 puts all matches on one page, so that their number can be compared with the
    // total.
    const { results, total } = await browse(`limit=250&offset=0&${query}`);
    expect(results).toHaveLength(total);
    expect(slugs(results)).not.toContain(outside);
    expect(slugs(results).includes(inside ?? '')).toBe(inside !== undefined);
  });

  it('shows pictures that exist', async () => {
    const [categories, catalogue, tags, page] = await Promise.all([
      ask('KEY/program/categories'),
      browse('limit=250&offset=0&&'),
      ask('KEY/program/tags'),
      ask('KEY/partner/v3/grand-bazar-du-canal'),
    ]);
    // Paths are searched in the JSON text, not field by field, so a picture in a new field of
    // these replies is checked as well.
    const text = JSON.stringify([categories, catalogue, tags, page]);
    const pictures = [...new Set(text.match(/\/sandbox\/assets\/[^"]+/g))];
    // Guards against the check passing because hardly any paths were found.
    expect(pictures.length).toBeGreaterThan(200);
    // Each failure returns its path and each success an empty array, so a failing test lists
    // exactly the missing files.
    const missing = await Promise.all(
      pictures.map(async (path) => ((await fetch(server.url + path)).ok ? [] : [path])),
    );
    expect(missing.flat()).toEqual([]);
  });

  it('can be enlarged, each partner with its own slug', () => {
    const many = withBranches(partners, 2000);
    expect(new Set(many.map(({ slug }) => slug)).size).toBe(2000);
    // Offer ids must be unique across partners too, since `offerById` stops at the first match.
    expect(new Set(many.flatMap(({ offers }) => offers.map(({ id }) => id))).size).toBe(
      many.flatMap(({ offers }) => offers).length,
    );
  });
});

describe('searches', () => {
  const search = async (body: string) => (await ask('KEY/partner/search', body)).body as object;
  // `toMatchObject` compares arrays by length and order, so these partners must be the only
  // results.
  const results = (...found: string[]) => ({
    code: 1,
    content: { partners: { results: found.map((slug) => expect.objectContaining({ slug })) } },
  });

  it('finds partners by words without accents, and by map section', async () => {
    expect(await search('keywords=ECRAN+lille&limit=250')).toMatchObject(results('ecran-total'));
    // Decoded, the shape is [[50.2,4.8],[50.4,5]], two opposite corners, and the location 50.3,4.9
    // is their midpoint.
    const dinant = 'geoshape=%5B%5B50.2%2C4.8%5D%2C%5B50.4%2C5%5D%5D&location=50.3%2C4.9&limit=250';
    expect(await search(dinant)).toMatchObject(results('pepiniere-du-bocq'));
    expect(await search('keywords=xyz&limit=250')).toMatchObject({
      code: 2,
      message_code: 'search.error.not_found',
    });
  });
});

// The encoded slashes in the second row keep `../../user/get` a single path segment, so it arrives
// as a slug that no partner has.
it.each<[path: string, body?: string]>([
  ['KEY/partner/v3/nobody'],
  ['KEY/partner/v3/..%2F..%2Fuser%2Fget'],
  ['KEY/categories/1'],
  ['KEY/partners-lists/1'],
  ['KEY/partners-list/event-selections/nothing'],
  ['KEY/partner/offer-code-promo/1'],
  ['KEY/partner/download-custom-coupon/1'],
  ['partner/search_from_search_model_keyword/1', 'limit=250'],
  ['KEY/reward-points/burn/1', ''],
])('knows nothing of %s', async (path, body) => {
  expect((await ask(path, body)).status).toBe(404);
});

describe('offers', () => {
  it('give each member one code while codes are left', async () => {
    const reveal = (email: string) => ask('KEY/partner/offer-code-promo/51201', undefined, email);
    const first = await reveal(lotte);
    expect(first.body).toMatchObject({
      content: {
        access: { codePromo: expect.stringMatching(/^CLUB-\w{6}$/), url: expect.any(String) },
      },
    });
    // Asking again returns the same code and uses up no other. Marc is refused afterwards, because
    // Lotte holds the last one.
    expect((await reveal(lotte)).body).toEqual(first.body);
    expect(await reveal(marc)).toMatchObject({
      status: 400,
      body: { code: 2, message_code: 'offer.error.no_code_left' },
    });
  });

  it('give a coupon only to its member', async () => {
    // The coupon id comes from the page as Lotte sees it, so it belongs to her; the same path
    // gives Marc a 404.
    const offer = (await offersOf('soulier-bleu')).find(({ id }) => id === 51301);
    const path = `KEY/partner/download-custom-coupon/${offer?.custom_coupon_id}`;
    // The reply is a JSON string in base64. Latin-1 maps each byte to one character, so the
    // pattern can check the start and end of the PDF, and `[^]*` also runs across line breaks.
    const document = Buffer.from((await ask(path)).body as string, 'base64').toString('latin1');
    expect(document).toMatch(/^%PDF-[^]*Lotte Peeters[^]*%%EOF\n$/);
    expect((await ask(path, undefined, marc)).status).toBe(404);
  });

  it('cost points once, and only with a sufficient balance', async () => {
    const burn = (id: number) => ask(`KEY/reward-points/burn/${id}`, '');
    const isLocked = async (slug: string, id: number) =>
      (await offersOf(slug)).find((offer) => offer.id === id)?.reward_points_access_needed;

    expect(await isLocked('grand-bazar-du-canal', 56719)).toBe(true);
    expect((await burn(56719)).status).toBe(200);
    // The second burn succeeds as well but costs nothing. The balance at the end shows that two
    // successful calls and a refused one took points just once.
    expect((await burn(56719)).status).toBe(200);
    expect(await isLocked('grand-bazar-du-canal', 56719)).toBe(false);
    expect(await burn(55102)).toMatchObject({
      status: 400,
      body: { message_code: 'user.rewardpoints.burn.not_enought_points' },
    });
    expect((await ask('KEY/reward-points/get-points/force')).body).toEqual({ value: 1140 });
  });

  it('open for 0 points, though two at once make the provider fail', async () => {
    // The awaits in the array run in turn, so the answer for 53302 is complete before 53303 is
    // sent.
    const answers = [
      await ask('KEY/reward-points/burn/53302', ''),
      await ask('KEY/reward-points/burn/53303', ''),
    ];
    expect(answers).toMatchObject([
      { status: 200 },
      { status: 500, body: { message: 'Adelya API error.' } },
    ]);
    // Despite the error, all three offers of this partner read as unlocked afterwards.
    const locked = (await offersOf('cine-palace-meuse')).map(
      (offer) => offer.reward_points_access_needed,
    );
    expect(locked).toEqual([false, false, false]);
  });
});

it('keeps favourites and seen partners by member', async () => {
  const change = (action: string) => ask(`KEY/user/favoris/${action}`, 'partner_slug=tafel-negen');
  // This older path wraps the partner in `content.partner`, whereas v3 returns the page itself.
  const isFavourite = async (email: string) =>
    (
      (await ask('KEY/partner/v2/tafel-negen', undefined, email)).body as {
        content: { partner: Listed };
      }
    ).content.partner.is_favorite;

  await change('add');
  // Marc's answer shows that the change applies to Lotte alone.
  expect([await isFavourite(lotte), await isFavourite(marc)]).toEqual([true, false]);
  await change('remove');
  expect(await isFavourite(lotte)).toBe(false);

  await offersOf('tafel-negen');
  // The latest visit comes first. The second partner isn't opened in this test, so it belongs to
  // the data that a reset leaves.
  const seen = (await ask('KEY/partner/user-last-seen?limit=2')).body as Listed[];
  expect(slugs(seen)).toEqual(['tafel-negen', 'les-gites-de-l-ourthe']);
});

it('shows a preview without sign-in, and uses up no code', async () => {
  // The link is issued directly in the server's state, as no request here creates one.
  const token = issueLink('partner-preview', 'noordwind', server.state);
  const check = (sent: string) =>
    ask('KEY/partner/check_preview_token', `token=${sent}`, null, dutchKey);
  // The empty object matches any second offer but still requires that there are exactly two. The
  // text is Dutch although the path says `fr`, since the key decides the programme.
  expect((await check(token)).body).toMatchObject({
    content: {
      partner: {
        desc_plus: '<p>Regenjassen en truien voor op de dijk</p>',
        offers: [{ accessType: 'coupon', accessNeedPersonalAccessCode: true }, {}],
      },
    },
  });
  expect((await check('other')).status).toBe(400);

  const preview = 'KEY/partner/offer-code-promo-preview/51201';
  // The order is the point: had the preview taken the last code of 51201, the signed-in request
  // after it would get a 400.
  expect((await ask(preview, undefined, null)).status).toBe(200);
  expect((await ask('KEY/partner/offer-code-promo/51201')).status).toBe(200);
});
