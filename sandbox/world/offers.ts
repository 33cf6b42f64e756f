export type Words = Readonly<Record<'fr' | 'nl', string>>;

/** How a member uses an offer. A flag may be left out: the real API does so too. */
export interface Access {
  readonly type: 'card_or_application' | 'url' | 'coupon' | 'shop_url';
  readonly url?: string;
  /** Shared by all members. */
  readonly genericCode?: string;
  readonly needsCode?: boolean;
  readonly needsCoupon?: boolean;
  /** Personal codes that the partner has given out for all members together. */
  readonly codes?: number;
  readonly shop?: 'quvo' | 'vensa';
  /** By their ids in the main shop. */
  readonly product?: number;
  readonly family?: number;
  /** By its id in the second shop. */
  readonly place?: string;
  readonly catalogue?: string;
}

export interface Offer {
  readonly id: number;
  /** Per cent, or cents. */
  readonly value: number;
  readonly unit: 'percent' | 'cents';
  readonly isGift: boolean;
  /** The value holds for everything; otherwise it is the best that a member can get. */
  readonly isFixed: boolean;
  /** What it is granted on. */
  readonly on: Words;
  readonly access: Access;
  /** Reward points that opening it costs. */
  readonly points?: number;
  /** Days until it ends. */
  readonly daysLeft: number;
  readonly conditions?: Words;
}

/** An offer before it has a partner: `site` is the partner's own. */
export type Draft = (site: string) => Omit<Offer, 'id'>;
type AccessAt = (site: string) => Access;
type More = Partial<Pick<Offer, 'points' | 'daysLeft' | 'conditions'>>;

const offer =
  (terms: Pick<Offer, 'value' | 'unit' | 'isGift' | 'isFixed'>) =>
  (fr: string, nl: string, access: AccessAt, more: More = {}): Draft =>
  (site) => ({ ...terms, on: { fr, nl }, access: access(site), daysLeft: 200, ...more });

export const percent = (value: number) =>
  offer({ value, unit: 'percent', isGift: false, isFixed: true });
export const upTo = (value: number) =>
  offer({ value, unit: 'percent', isGift: false, isFixed: false });
export const less = (euros: number) =>
  offer({ value: euros * 100, unit: 'cents', isGift: false, isFixed: true });
export const gift = (euros: number) =>
  offer({ value: euros * 100, unit: 'cents', isGift: true, isFixed: true });

export const card: AccessAt = () => ({ type: 'card_or_application', url: '' });
export const link: AccessAt = (url) => ({ type: 'url', url });
export const sharedCode =
  (genericCode: string): AccessAt =>
  (url) => ({ type: 'url', url, genericCode });

/** Any mix of flags. Without `online`, there is no page to use it on. */
export const coupon =
  ({ online = false, ...access }: Omit<Access, 'type' | 'url'> & { online?: boolean }): AccessAt =>
  (site) => ({ type: 'coupon', url: online ? site : '', ...access });
export const personalCode = (codes: number): AccessAt =>
  coupon({ needsCode: true, needsCoupon: false, codes, online: true });
export const printedCoupon = coupon({ needsCode: false, needsCoupon: true });
export const personalCoupon = (codes: number): AccessAt =>
  coupon({ needsCode: true, needsCoupon: true, codes });

/** Bought in the main shop, used at the partner's. */
export const quvo =
  (pages: Pick<Access, 'product' | 'family'>): AccessAt =>
  () => ({ type: 'shop_url', shop: 'quvo', url: '', ...pages });
/** Tickets, in the second shop. */
export const vensa =
  (page: Pick<Access, 'place' | 'catalogue' | 'url'>): AccessAt =>
  () => ({ type: 'shop_url', shop: 'vensa', url: '', ...page });
