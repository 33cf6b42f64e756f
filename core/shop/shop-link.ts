import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';

export type ShopLink = readonly (string | number)[];

interface Linked {
  id: number;
  slug: string;
}

/** "product", slug and id */
const PRODUCT_SEGMENTS = 3;

/**
 * Links of the shop: `const linkTo = injectShopLink()`, then `linkTo('family', family)`. On the page of a
 * family, the link extends the current URL, at any depth; elsewhere it starts at the shop. Inside a
 * `computed`, the link follows the URL.
 */
export function injectShopLink(): (kind: 'family' | 'product' | '', record: Linked) => ShopLink {
  const route = inject(ActivatedRoute);
  const params = toSignal(route.params, { initialValue: route.snapshot.params });
  return (kind, { slug, id }) => {
    const { familySlug, familyId, productId } = params();
    const own = kind ? [kind, slug, id] : [slug, id];
    if (!familySlug || !familyId) return ['/quvo-shop', ...own];
    const here = route.snapshot.pathFromRoot.flatMap(({ url }) => url.map(({ path }) => path));
    return ['/', ...(productId ? here.slice(0, -PRODUCT_SEGMENTS) : here), ...own];
  };
}
