/*
 * Fetches a product by id, has asProduct read the answer and then replaces its validity with the
 * text to display.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, map, type Observable } from 'rxjs';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi } from '../api/programme-api';
import { asProduct } from './shop-readers';
import { VALIDITY_TYPE_NEED_DATE_FORMAT, type Product } from './shop.model';

@Injectable({ providedIn: 'root' })
export class ProductService {
  private readonly api = inject(ProgrammeApi);

  /** The current product, published by its page */
  readonly product$ = new BehaviorSubject<Product | null>(null);

  getProduct(id: number): Observable<Product> {
    return this.api
      .get(`/:apiKey/shop/v2/products/${pathSegment(id)}`, asProduct)
      .pipe(map((product) => ({ ...product, validity: validityOf(product) })));
  }
}

/** Shortens "2026-08-31" to "08/2026" for validity types that end with a month. */
function validityOf({ validity_type, validity }: Product): string | null | undefined {
  // The pattern is anchored only at the start, so a time after the date is ignored: "2026-12-01
  // 00:00:00" gives "12/2026". Text that is no date leaves year undefined and is returned
  // unchanged.
  const [, year, month] = /^(\d{4})-(\d{2})-\d{2}/.exec(validity ?? '') ?? [];
  const needsMonth = VALIDITY_TYPE_NEED_DATE_FORMAT.includes(validity_type);
  return needsMonth && year ? `${month}/${year}` : validity;
}
