import { asFlag, asList, asNumber, asRecord, asText, type Reader } from '../api/answer-readers';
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

export const asVensaCartContent = asRecord<VensaCartContent>(
  {
    cart: asRecord<VensaCart>({ cart_delivery_method: asDeliveryMethod }, 'cart_id'),
    cart_detail: asList(asLine),
  },
  'cart',
);

/** The API sends a record instead of a list. Its keys have no meaning. */
export const asDeliveryMethods: Reader<VensaDeliveryMethod[]> = (answer) =>
  asList(asDeliveryMethod)(Object.values(answer ?? {}));
