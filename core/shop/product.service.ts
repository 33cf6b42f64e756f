import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, map, type Observable } from 'rxjs';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi } from '../api/programme-api';
import { asProduct } from './shop-readers';
import { VALIDITY_TYPE_NEED_DATE_FORMAT, type Product } from './shop.model';

@Injectable({ providedIn: 'root' })
export class ProductService {
  private readonly api = inject(ProgrammeApi);

  /** The product on display. Its page publishes it. */
  readonly product$ = new BehaviorSubject<Product | null>(null);

  getProduct(id: number): Observable<Product> {
    return this.api
      .get(`/:apiKey/shop/v2/products/${pathSegment(id)}`, asProduct)
      .pipe(map((product) => ({ ...product, validity: validityOf(product) })));
  }
}

/** "2026-08-31" gives "08/2026" where only the month counts. A text that starts with no day stays. */
function validityOf({ validity_type, validity }: Product): string | null | undefined {
  const [, year, month] = /^(\d{4})-(\d{2})-\d{2}/.exec(validity ?? '') ?? [];
  const needsMonth = VALIDITY_TYPE_NEED_DATE_FORMAT.includes(validity_type);
  return needsMonth && year ? `${month}/${year}` : validity;
}
