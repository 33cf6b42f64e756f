export type Words = Readonly<Record<'fr' | 'nl', string>>;

/** Ways of using an offer. The real API leaves out flags too. */
export interface Access {
  readonly type: 'card_or_application' | 'url' | 'coupon' | 'shop_url';
  readonly url?: string;
  /** A code that all members share. */
  readonly genericCode?: string;
  readonly needsCode?: boolean;
  readonly needsCoupon?: boolean;
  /** Number of personal codes for all members together. */
  readonly codes?: number;
  readonly shop?: 'quvo' | 'vensa';
  /** Ids in the main shop. */
  readonly product?: number;
  readonly family?: number;
  /** Id in the ticket shop. */
  readonly place?: string;
  readonly catalogue?: string;
}

export interface Offer {
  readonly id: number;
  readonly value: number;
  readonly unit: 'percent' | 'cents';
  readonly isGift: boolean;
  /** Whether the value applies to everything; otherwise it is the highest possible. */
  readonly isFixed: boolean;
  /** What the discount applies to. */
  readonly on: Words;
  readonly access: Access;
  /** Reward points needed to open it. */
  readonly points?: number;
  readonly daysLeft: number;
  readonly conditions?: Words;
}

/** Creates an offer; `site` is the partner's web site. */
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

/** Sets any flags. Without `online`, the offer has no link. */
export const coupon =
  ({ online = false, ...access }: Omit<Access, 'type' | 'url'> & { online?: boolean }): AccessAt =>
  (site) => ({ type: 'coupon', url: online ? site : '', ...access });
export const personalCode = (codes: number): AccessAt =>
  coupon({ needsCode: true, needsCoupon: false, codes, online: true });
export const printedCoupon = coupon({ needsCode: false, needsCoupon: true });
export const personalCoupon = (codes: number): AccessAt =>
  coupon({ needsCode: true, needsCoupon: true, codes });

/** Bought in the main shop, used at the partner. */
export const quvo =
  (pages: Pick<Access, 'product' | 'family'>): AccessAt =>
  () => ({ type: 'shop_url', shop: 'quvo', url: '', ...pages });
/** Tickets of the ticket shop. */
export const vensa =
  (page: Pick<Access, 'place' | 'catalogue' | 'url'>): AccessAt =>
  () => ({ type: 'shop_url', shop: 'vensa', url: '', ...page });
