import { EMPTY, of, ReplaySubject, type Observable } from 'rxjs';
import { CART_HISTORIC_MOCK, PRODUCT_MOCK } from './shop.samples';

// Each stands for the service of the same name without "Mock", and answers at once, whatever
// it is given.

export class PaymentServiceMock {
  readonly cartHistoricSubject$ = new ReplaySubject<typeof CART_HISTORIC_MOCK>(1);

  constructor() {
    this.cartHistoricSubject$.next(CART_HISTORIC_MOCK);
  }
}

export class ProductServiceMock {
  /** Never holds a product. */
  readonly product$ = new ReplaySubject<typeof PRODUCT_MOCK>(1);

  getProduct(): Observable<typeof PRODUCT_MOCK> {
    return of(PRODUCT_MOCK);
  }
}

export class VensaArticleServiceMock {
  /** Never holds a list. */
  readonly articles$ = new ReplaySubject<unknown[]>(1);

  getArticlesByPlace(): Observable<unknown[]> {
    return of([]);
  }
}

export class GiftCodeServiceMock {
  submitGiftCode(): Observable<never> {
    return EMPTY;
  }

  removeGiftCode(): Observable<never> {
    return EMPTY;
  }
}

export class MockNotificationService {
  lastErrorDate?: Date;

  notify(): Observable<object> {
    this.lastErrorDate = new Date();
    return of({});
  }
}
