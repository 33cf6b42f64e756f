import type { DeliveryWay } from '../cart/checkout.model';

/**
 * Navigation state for the delivery step after the API has refused the cart's delivery fee:
 * `router.navigateByUrl('/quvo-cart/delivery', { state: DELIVERY_FEE_REFUSED })`.
 */
export const DELIVERY_FEE_REFUSED = { isDeliveryFeeRefused: true } as const;

const waysOf = ({ delivery }: DeliveryWay) => Object.values(delivery.content?.delivery_ways ?? {});

export const isFreeOfCharge = (retailers: readonly DeliveryWay[]): boolean =>
  retailers.every(
    ({ delivery }) => delivery.message_code === 'shop.success.delivery_free_of_charge',
  );

/** The lowest delivery fee of each retailer, by its id, without free deliveries. */
export const cheapestFees = (retailers: readonly DeliveryWay[]): Record<string, number> =>
  Object.fromEntries(
    retailers
      .map((one) => [one.retailer.id, Math.min(...waysOf(one).map(({ price }) => price))] as const)
      .filter(([, fee]) => fee > 0 && fee < Infinity),
  );
