import {
  asContent,
  asFlag,
  asId,
  asList,
  asNumber,
  asOptional,
  asRecord,
  type Reader,
} from '../api/answer-readers';
import type { Address, Cart, CartDetail, CartProduct, GiftCodeUsage } from './cart.model';

export const asAddress = asRecord<Address>({ id: asId, civility: asNumber });

type Retailer = NonNullable<CartProduct['retailer']>;
type ProductFamily = NonNullable<CartProduct['family']>;

const asCartProduct = asRecord<CartProduct>(
  {
    id: asId,
    min_qty: asNumber,
    max_qty: asNumber,
    max_available: asNumber,
    discountPercentage: asNumber,
    isEticket: asFlag,
    retailer: asRecord<Retailer>({ id: asId }),
    family: asRecord<ProductFamily>({ familyDetail: asRecord({ hasDynamicPrices: asFlag }) }),
  },
  'id',
);

/** Without a word about it, the API decides whether another code may join. */
const asGiftCode = asRecord<GiftCodeUsage['giftCode']>({
  cumulative: (value) => asFlag(value) ?? true,
});

export const asCart = asRecord<Cart>({
  id: asId,
  total_quantity: asNumber,
  totalRewardPoints: asNumber,
  address: asAddress,
  billingAddress: asAddress,
  giftCodeUsages: asList(asRecord<GiftCodeUsage>({ id: asId, giftCode: asGiftCode }, 'giftCode')),
  products: asList(asCartProduct),
  cart_details: asList(
    asRecord<CartDetail>({
      id: asId,
      quantity: (value) => asNumber(value) ?? 0,
      product: asCartProduct,
      product_id: asId,
    }),
  ),
});

export const asChangedCart = asContent(asRecord<{ cart: Cart }>({ cart: asCart }, 'cart'));

/** Null if the member has no cart. An answer without `content` is unreadable. */
export const asHeldCart: Reader<Cart | null> = asContent((content) =>
  content instanceof Object ? asOptional(asCart)((content as { cart?: unknown }).cart) : undefined,
);
