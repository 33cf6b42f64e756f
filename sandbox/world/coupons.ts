import { Slice, State } from '../state';

export interface Coupon {
  readonly id: number;
  readonly offer: number;
  readonly member: number;
}

const coupons = new Slice((): Coupon[] => []);

/** Creates the member's coupon for an offer at the first call. */
export function couponOf(offer: number, member: number, state: State): number {
  const made = coupons.of(state);
  const held = made.find((coupon) => coupon.offer === offer && coupon.member === member);
  const coupon = held ?? { id: 8001 + made.length, offer, member };
  if (!held) {
    made.push(coupon);
  }
  return coupon.id;
}

/** Undefined for coupons of other members. */
export const findCoupon = (id: number, member: number, state: State): Coupon | undefined =>
  coupons.of(state).find((coupon) => coupon.id === id && coupon.member === member);
