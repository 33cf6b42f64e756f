import {
  asContent,
  asFlag,
  asId,
  asList,
  asNumber,
  asOptional,
  asRecord,
  asText,
  type Reader,
} from '../api/answer-readers';
import type { Address, Cart, CartDetail, CartProduct, GiftCodeUsage } from './cart.model';

export const asAddress = asRecord<Address>({
  id: asId,
  civility: asNumber,
  zipcode: asText,
  phone: asText,
});

type Retailer = NonNullable<CartProduct['retailer']>;
type ProductFamily = NonNullable<CartProduct['family']>;

const asCount = (value: unknown): number => asNumber(value) ?? 0;

/** Fields that are null are left out: another record of the same product may have them. */
const asKnownFields =
  <Item extends object>(read: Reader<Item>): Reader<Item> =>
  (value) => {
    const item = read(value);
    const fields = Object.entries(item ?? {}).filter(([, field]) => field !== null);
    return item && (Object.fromEntries(fields) as Item);
  };

const asCartProduct = asKnownFields(
  asRecord<CartProduct>(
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
  ),
);

/** Without a word about it, the API decides whether another code may join. */
const asGiftCode = asRecord<GiftCodeUsage['giftCode']>({
  cumulative: (value) => asFlag(value) ?? true,
});

const asCartRecord = asRecord<Cart>({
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
      quantity: asCount,
      value: asNumber,
      product: asCartProduct,
      product_id: asId,
    }),
  ),
});

/**
 * The API describes each product twice, in `products` and in its line. Either may lack fields that the other
 * has, such as the title.
 */
export const asCart: Reader<Cart> = (value) => {
  const cart = asCartRecord(value);
  if (!cart) return undefined;
  const { products = [], cart_details } = cart;
  const lines = cart_details.map((line): CartDetail => {
    const id = line.product?.id ?? line.product_id;
    const summary = products.find((product) => product.id === id);
    if (!line.product && !summary) return line;
    return { ...line, product: { title: '', ...summary, ...line.product } as CartProduct };
  });
  return {
    ...cart,
    products: products.length ? products : lines.flatMap(({ product }) => product ?? []),
    cart_details: lines,
    total_quantity:
      cart.total_quantity ?? lines.reduce((total, { quantity }) => total + quantity, 0),
  };
};

export const asChangedCart = asContent(asRecord<{ cart: Cart }>({ cart: asCart }, 'cart'));

/** Null if the member has no cart. An answer without `content` is unreadable. */
export const asHeldCart: Reader<Cart | null> = asContent((content) =>
  content instanceof Object ? asOptional(asCart)((content as { cart?: unknown }).cart) : undefined,
);
