import {
  asFlag,
  asId,
  asList,
  asNumber,
  asRecord,
  asText,
  type Reader,
} from '../api/answer-readers';
import type {
  VensaCart,
  VensaCartContent,
  VensaCartLine,
  VensaDeliveryMethod,
} from './vensa-cart.model';

const asDeliveryMethod = asRecord<VensaDeliveryMethod>({ dm_code: asText }, 'dm_code');

const asCount = (value: unknown): number => asNumber(value) ?? 0;

const asLine = asRecord<VensaCartLine>(
  { article_id: asText, quantity: asCount, article_is_eb: asFlag },
  'article_id',
);

const asCart = asRecord<VensaCart>({ cart_id: asId, cart_delivery_method: asDeliveryMethod });

/** Before a member's first ticket, the API may know no cart. */
const asCartOrNone = (value: unknown): VensaCart => asCart(value) ?? { cart_id: 0 };

const asContent = asRecord<VensaCartContent>({ cart: asCartOrNone, cart_detail: asList(asLine) });

export const asVensaCartContent: Reader<VensaCartContent> = (value) =>
  value instanceof Object && 'cart' in value ? asContent(value) : undefined;

/** The API sends a record instead of a list. Its keys have no meaning. */
export const asDeliveryMethods: Reader<VensaDeliveryMethod[]> = (answer) =>
  asList(asDeliveryMethod)(Object.values(answer ?? {}));
