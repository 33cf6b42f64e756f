/*
 * Readers that turn the raw answers about families and products into the shop's types. Small
 * readers are nested in larger ones, so a product inside a family or a list goes through the same
 * conversions wherever it occurs. Answers about families use camel case for prices and flags,
 * those about one product use underscores.
 */
import {
  asContent,
  asFlag,
  asId,
  asList,
  asNumber,
  asOptional,
  asRecord,
  asWords,
  type Reader,
} from '../api/answer-readers';
import { asFamily, asSlug } from './shop-search.service';
import type {
  FamiliesAnswer,
  FamilyProduct,
  FamilyWithProducts,
  Product,
  Retailer,
  SimilarProduct,
  VariableAmount,
} from './shop.model';

/** For lists whose absence has another meaning than an empty list */
export const ifPresent =
  <Value>(read: Reader<Value>): Reader<Value> =>
  (value) =>
    value === undefined ? undefined : read(value);

const asFamilyProducts = asList(
  asRecord<FamilyProduct>(
    {
      id: asId,
      title: asWords,
      slug: asSlug,
      priceVat: asNumber,
      priceVatNormal: asNumber,
      isEticket: asFlag,
      isRestocking: asFlag,
    },
    'id',
  ),
);

/**
 * The family is read first, and the second reader adds its products. The && passes on a family
 * that could not be read instead of reading its products.
 */
const asFamilyWithProducts: Reader<FamilyWithProducts> = (value) => {
  const family = asFamily(value);
  return family && asRecord<FamilyWithProducts>({ products: ifPresent(asFamilyProducts) })(family);
};

/**
 * A list missing from the answer stays undefined, so FamilyService can keep what it already
 * published instead of emptying it.
 */
export const asFamilies = asContent(
  asOptional(
    asRecord<FamiliesAnswer>({
      family: asFamilyWithProducts,
      families: ifPresent(asList(asFamilyWithProducts)),
      products: ifPresent(asFamilyProducts),
    }),
  ),
);

/**
 * An empty array in place of the record reads as undefined.
 */
const asVariableAmount = asRecord<VariableAmount>({
  has_variable_amount: asFlag,
  min_amount: asNumber,
  max_amount: asNumber,
});

export const asProduct = asRecord<Product>(
  {
    id: asId,
    title: asWords,
    slug: asSlug,
    price_vat: asNumber,
    price_vat_normal: asNumber,
    discount_percentage: asNumber,
    is_eticket: asFlag,
    is_stock_managed: asFlag,
    is_restocking: asFlag,
    max_available: asNumber,
    min_qty: asNumber,
    max_qty: asNumber,
    validity_type: asNumber,
    config: asVariableAmount,
    retailer: asRecord<Retailer>(),
    similar_products: asList(
      asRecord<SimilarProduct>(
        {
          id: asId,
          slug: asSlug,
          price_vat_normal: asNumber,
          is_stock_managed: asFlag,
          is_restocking: asFlag,
          config: asVariableAmount,
        },
        'id',
      ),
    ),
  },
  'id',
);
