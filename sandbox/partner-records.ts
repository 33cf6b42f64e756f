/*
 * Turns a partner and its offers into the plain records that a list, a sample tile, a full page
 * and a preview expect. `listed` is the base for tiles and previews, which call it, take out or
 * override some fields and add their own. `page` builds its record separately, from the same small
 * helpers. Texts are picked by the language of the reader's programme, and `state` is handed on to
 * whatever depends on the member: favourites, coupons and locked points.
 */
import { categoryOf, idIn } from './categories';
import { Partner } from './partners';
import { Programme } from './programmes';
import { State } from './state';
import { tagRecords } from './tags';
import { euros } from './world/amounts';
import { couponOf } from './world/coupons';
import { dayIn } from './world/days';
import { familyById } from './world/families';
import { favouritesOf } from './world/member-partners';
import { Offer } from './world/offers';
import { isLocked } from './world/points';
import { productById } from './world/products';

/** Records differ by language and member. */
export interface Reader {
  readonly programme: Programme;
  /**
   * Without a member, nothing is a favourite and no coupon id is given, but the records keep the
   * same fields.
   */
  readonly member?: { readonly record: { readonly id: number } };
}

const MEDIAS = '/sandbox/assets/medias';

/**
 * The result is text with hyphens between its parts; `pageOffer` depends on that when it splits
 * and reverses it.
 */
const lastDay = ({ daysLeft }: Offer) => dayIn(daysLeft);

/**
 * Only amounts in cents are converted. A percentage of 15 stays 15.
 */
const value = ({ value, unit }: Offer) => (unit === 'cents' ? euros(value) : value);
const measure = ({ unit }: Offer) => (unit === 'cents' ? 'euro' : 'percent');
/**
 * The limit is inclusive: 60 days left still shows the end, 61 does not.
 */
const showsEnd = ({ daysLeft }: Offer) => daysLeft <= 60;

/**
 * `photos` is a count, not a list: 3 gives the files `-1` to `-3`, and 0 gives an empty array. A
 * missing logo becomes an empty string, not null.
 */
function pictures(partner: Partner) {
  const { slug, photos, hasLogo } = partner;
  const category = categoryOf(partner).name;
  return {
    logo: hasLogo ? `${MEDIAS}/partners/${slug}-logo.svg` : '',
    pin: `${MEDIAS}/categories/${category}-pin.svg`,
    photos: Array.from(
      { length: photos },
      (_, index) => `${MEDIAS}/partners/${slug}-${index + 1}.svg`,
    ),
  };
}

/**
 * Without photos there is no banner either. `preview` tests the same count, but answers with null
 * for its whole `media_premium`.
 */
const banner = ({ slug, photos }: Partner) =>
  photos ? `${MEDIAS}/partners/${slug}-banner.svg` : '';

/**
 * Filtering the programme's tags, not the partner's, sets the order and drops any tag that the
 * programme doesn't have.
 */
const tagsOf = ({ tags }: Partner, { programme }: Reader) =>
  tagRecords(programme).filter(({ id }) => tags.includes(id));

/**
 * Latitude 0 stands for "no position" and gives null. Partners and their outlets both pass through
 * here.
 */
const position = ({ lat, lon }: { lat: number; lon: number }) => (lat ? { lat, lon } : null);

/**
 * Copies just the id and slug, so other fields of a product or family stay out of the record. An
 * offer that leads to neither gets null.
 */
const shopPage = (target: { id: number; slug: string } | undefined) =>
  target ? { id: target.id, slug: target.slug } : null;

/**
 * The `!!member` test comes first, so that favourites are looked up only when there is an id, and
 * the result is a true boolean.
 */
const isFavourite = ({ id }: Partner, { member }: Reader, state: State) =>
  !!member && favouritesOf(member.record.id, state).includes(id);

/** A partner in a list. */
export function listed(partner: Partner, reader: Reader, state: State) {
  // The offers keep the order of `partner.offers`. `tile` and `preview` pair both arrays by index,
  // so sorting or filtering here would mix up their offers.
  const { id, name, slug, address, zipcode, city, phone } = partner;
  return {
    id,
    name,
    slug,
    ...pictures(partner),
    short_description: `<p>${partner.phrase[reader.programme.language]}</p>`,
    is_new: partner.isNew,
    is_flash: partner.isFlash,
    is_favorite: isFavourite(partner, reader, state),
    address,
    zipcode,
    city,
    phone,
    category: { id: idIn(reader.programme, categoryOf(partner)) },
    location: position(partner),
    tags: tagsOf(partner, reader),
    offers: partner.offers.map(listedOffer),
  };
}

/** The real API mixes two date formats; so does this. */
function listedOffer(offer: Offer) {
  const moment = `${lastDay(offer)} 23:59:59`;
  // The parity of the id decides both the shape of `end` and the type of `remainingDays`. With 10
  // days left, offer 55102 gets plain text and the number 10, while offer 51301 gets the object
  // with a time zone and the text '10'.
  const isEven = offer.id % 2 === 0;
  return {
    id: offer.id,
    value: value(offer),
    hasFixedValue: offer.isFixed,
    discountType: offer.isGift ? 'gift' : 'discount',
    discountMeasure: measure(offer),
    end: isEven
      ? moment
      : { date: `${moment}.000000`, timezone_type: 3, timezone: 'Europe/Brussels' },
    shouldShowEndDate: showsEnd(offer),
    remainingDays: isEven ? offer.daysLeft : String(offer.daysLeft),
    rewardPointsProgram: offer.points === undefined ? null : { points: offer.points },
  };
}

/** A partner in the samples of all categories. Those name its fields as the site's tiles do. */
export function tile(partner: Partner, reader: Reader, state: State) {
  // These three are taken out so that the spread below doesn't repeat them under their list names;
  // the tile gives them again as `catch_phrase`, `photo` and `offer`.
  const { short_description, photos, offers, ...record } = listed(partner, reader, state);
  // A tile shows the first offer, or null when there is none. `remaining_days` looks at all offers
  // instead: 40 and 12 days give 12, as a number whatever the id. The null branch also keeps
  // `Math.min` from running on an empty list, where it would return Infinity.
  const [offer] = partner.offers;
  return {
    ...record,
    catch_phrase: short_description,
    photo: photos[0] ?? null,
    offer: offer
      ? {
          id: offer.id,
          value: value(offer),
          has_fixed_value: offer.isFixed,
          discount_type: offers[0].discountType,
          discount_measure: measure(offer),
          should_show_end_date: showsEnd(offer),
          reward_points_program: offers[0].rewardPointsProgram,
          end: offers[0].end,
          remaining_days: Math.min(...partner.offers.map(({ daysLeft }) => daysLeft)),
        }
      : null,
  };
}

/** A partner with all that its page shows. */
export function page(partner: Partner, reader: Reader, state: State) {
  // An empty list of outlets becomes a null `hub`. Otherwise each outlet keeps its own fields and
  // gains a `geolocation`, which is null if its latitude is 0.
  const { id, slug, name, address, zipcode, city, country, phone, site } = partner;
  return {
    id,
    slug,
    name,
    ...pictures(partner),
    banner: banner(partner),
    catch_phrase: `<p>${partner.phrase[reader.programme.language]}</p>`,
    description: story(partner, reader),
    address,
    zipcode,
    city,
    country,
    phone,
    website: site,
    geolocation: position(partner),
    tags: tagsOf(partner, reader),
    offers: partner.offers.map((offer) => pageOffer(offer, partner, reader, state)),
    hub: partner.outlets.length
      ? partner.outlets.map((outlet) => ({ ...outlet, geolocation: position(outlet) }))
      : null,
    default_vensa_catalog: null,
    is_favorite: isFavourite(partner, reader, state),
  };
}

function pageOffer(offer: Offer, partner: Partner, reader: Reader, state: State) {
  const { access } = offer;
  const { language } = reader.programme;
  // Compared with undefined further down, not tested for truth, so an id of 0 would still count as
  // a member. A coupon is requested only if the offer needs one and someone is signed in. The end
  // date also has its own form here: 2030-01-31 would become 31/01/2030.
  const member = reader.member?.record.id;
  return {
    id: offer.id,
    partner_id: partner.id,
    access_type: access.type,
    access_url: access.url ?? '',
    access_url_shop_code: access.shop ?? null,
    access_description: howTo(offer, reader),
    access_need_personal_access_code: access.needsCode,
    access_need_custom_coupon: access.needsCoupon,
    custom_coupon_id:
      access.needsCoupon && member !== undefined ? couponOf(offer.id, member, state) : null,
    generic_code: access.genericCode ?? '',
    description: promise(offer, reader),
    conditions: offer.conditions?.[language] ?? '',
    value: value(offer),
    has_fixed_value: offer.isFixed,
    discount_type: offer.isGift ? 'gift' : 'discount',
    discount_measure: measure(offer),
    should_show_end_date: showsEnd(offer),
    end: lastDay(offer).split('-').reverse().join('/'),
    quvo_shop_product: shopPage(productById(access.product)),
    quvo_shop_family: shopPage(familyById(access.family)),
    vensa_place_id: access.place ?? null,
    vensa_shop_catalog: access.catalogue ?? null,
    reward_points_access_needed: isLocked(offer, member, state),
    reward_points_needed: offer.points ?? 0,
  };
}

/** The preview of a partner's page, whose record differs from the live one. */
export function preview(partner: Partner, reader: Reader, state: State) {
  const { phrase, site, country } = partner;
  // `offers` holds the list records, in the same order as `partner.offers`, and serves below as
  // the base of each preview offer.
  const { short_description, offers, ...record } = listed(partner, reader, state);
  // The list record has just the category's id, so the name for the banner path is fetched again
  // from the partner.
  const category = categoryOf(partner);
  return {
    ...record,
    short_description,
    desc_plus: `<p>${phrase[reader.programme.language]}</p>`,
    description: story(partner, reader),
    website: site,
    country,
    media_premium: partner.photos
      ? { base_url: `${MEDIAS}/partners/`, picture: { banner: `${partner.slug}-banner.svg` } }
      : null,
    category: {
      ...record.category,
      picture: { banner: `${MEDIAS}/categories/${category.name}-banner.svg` },
    },
    offers: partner.offers.map((offer, index) => {
      // The list record is spread first, so that the later `end` replaces it: a preview gets plain
      // text even for odd ids. `remainingDays` keeps its mixed type. Points count as needed
      // whenever the offer names them, even 0, because no member's balance is consulted here.
      const { access, points } = offer;
      return {
        ...offers[index],
        end: `${lastDay(offer)} 23:59:59`,
        description: promise(offer, reader),
        transparencyInfos: offer.conditions?.[reader.programme.language] ?? '',
        accessDescription: howTo(offer, reader),
        accessType: access.type,
        accessUrl: access.url ?? '',
        accessUrlShopCode: access.shop ?? null,
        accessNeedPersonalAccess: !!access.needsCode || !!access.needsCoupon,
        accessNeedPersonalAccessCode: access.needsCode,
        accessNeedCustomCoupon: access.needsCoupon,
        generic_code: access.genericCode ?? '',
        rewardPointsAccessNeeded: points !== undefined,
        rewardPointsNeeded: points ?? 0,
        product: shopPage(productById(access.product)),
        productFamily: shopPage(familyById(access.family)),
        vensaPlaceId: access.place ?? null,
        vensa_shop_type: access.catalogue ?? null,
        isForPreview: true,
      };
    }),
  };
}

/** "15 % de réduction sur les albums". */
export function headline(offer: Offer, { language }: Programme): string {
  const amount = value(offer);
  // Both languages are built and one is picked. An amount of 5 in euros reads "5 €" in French and
  // "€ 5" in Dutch.
  const sum = {
    fr: offer.unit === 'cents' ? `${amount} €` : `${amount} %`,
    nl: offer.unit === 'cents' ? `€ ${amount}` : `${amount} %`,
  }[language];
  // For a discount this text must bring its own preposition, such as "sur les albums", since it
  // directly follows the word for discount. For a gift it names the gift itself.
  const on = offer.on[language];
  // Gifts leave here, so their value never appears in the headline.
  if (offer.isGift) {
    return { fr: `Offert : ${on}`, nl: `Gratis: ${on}` }[language];
  }
  // An offer of 15 percent that isn't fixed reads "jusqu’à 15 % de réduction …"; a fixed one
  // starts at the amount.
  const start = offer.isFixed ? '' : { fr: 'jusqu’à ', nl: 'tot ' }[language];
  return { fr: `${start}${sum} de réduction ${on}`, nl: `${start}${sum} korting ${on}` }[language];
}

/**
 * The full stop is added here, so the texts of an offer should not end with one.
 */
const promise = (offer: Offer, { programme }: Reader) => `<p>${headline(offer, programme)}.</p>`;

function howTo({ access }: Offer, { programme: { language } }: Reader): string {
  // The order matters: access by card or application gets the card text even if the offer also has
  // a code. Access with neither a card nor a code, such as by coupon alone, ends as an empty
  // string.
  const texts =
    access.type === 'card_or_application'
      ? {
          fr: '<p>Montrez votre carte du Club <strong>avant</strong> de payer.</p>',
          nl: '<p>Toon uw clubkaart <strong>voor</strong> u betaalt.</p>',
        }
      : access.genericCode || access.needsCode
        ? {
            fr: '<p>Copiez le code et collez-le dans votre panier, sur le site du partenaire.</p>',
            nl: '<p>Kopieer de code en plak ze in uw winkelmandje, op de site van de partner.</p>',
          }
        : undefined;
  return texts?.[language] ?? '';
}

/**
 * The second paragraph of every description, the same for each partner.
 */
const manners = {
  fr: 'Nous avons choisi ce partenaire pour son accueil : un membre du Club y est passé avant vous, et y est retourné. Dites que vous venez de notre part.',
  nl: 'We kozen deze partner om zijn onthaal: een lid van de Club ging u voor, en ging terug. Zeg gerust dat u van ons komt.',
};

function story({ phrase, name, city }: Partner, { programme: { language } }: Reader): string {
  // An empty city passes through `&&` as an empty string, so the name is followed straight by the
  // full stop. With Lille, the French text continues ", à Lille." The phrase gets its own stop too
  // and should come without one.
  const where = city && { fr: `, à ${city}`, nl: ` in ${city}` }[language];
  return `<p><strong>${name}</strong>${where}. ${phrase[language]}.</p><p>${manners[language]}</p>`;
}
