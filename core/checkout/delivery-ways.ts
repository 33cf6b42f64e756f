import type { DeliveryWay } from '../cart/checkout.model';

/**
 * What a step says when it sends the member to the delivery because the API refuses the cart's delivery
 * fee: `router.navigateByUrl('/quvo-cart/delivery', { state: DELIVERY_FEE_REFUSED })`.
 */
export const DELIVERY_FEE_REFUSED = { isDeliveryFeeRefused: true } as const;

const waysOf = ({ delivery }: DeliveryWay) => Object.values(delivery.content?.delivery_ways ?? {});

/** Whether all retailers send their part for nothing. */
export const isFreeOfCharge = (retailers: readonly DeliveryWay[]): boolean =>
  retailers.every(
    ({ delivery }) => delivery.message_code === 'shop.success.delivery_free_of_charge',
  );

/** What the cheapest way of each retailer costs, by the retailer's id. What is free is left out. */
export const cheapestFees = (retailers: readonly DeliveryWay[]): Record<string, number> =>
  Object.fromEntries(
    retailers
      .map((one) => [one.retailer.id, Math.min(...waysOf(one).map(({ price }) => price))] as const)
      .filter(([, fee]) => fee > 0 && fee < Infinity),
  );
