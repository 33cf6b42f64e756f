import { inject, Injectable } from '@angular/core';
import { switchMap, type Observable } from 'rxjs';
import { asFileName, asList, asRecord } from '../api/answer-readers';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi } from '../api/programme-api';
import { SettingsService } from '../programme/settings.service';
import type { Order } from './order.model';

/** The API stores the document, and answers with the name of its file. */
export const AS_FILE_NAME = { params: { encode: 'url' } };

/** The older requests for orders of the main shop. Only the documents are in use. */
@Injectable({ providedIn: 'root' })
export class OrderService {
  private readonly api = inject(ProgrammeApi);
  private readonly settings = inject(SettingsService);

  getOrders(): Observable<Order[]> {
    return this.api.post('/shop/orders', {}, asList(asRecord<Order>()));
  }

  getOrder(id: number): Observable<Order> {
    return this.api.post(`/shop/orders/${pathSegment(id)}`, {}, asRecord<Order>());
  }

  getInvoice(id: number): Observable<string> {
    const path = `/shop/invoices/download/${pathSegment(id)}`;
    return this.settings
      .getSettingOnce()
      .pipe(
        switchMap(({ apiKey: apikey }) =>
          this.api.post(path, {}, asFileName, { ...AS_FILE_NAME, headers: { apikey } }),
        ),
      );
  }

  /** E-tickets are named by their product. */
  getDedodizu(orderId: number, productId: number): Observable<string> {
    const order = `/:apiKey/quvo/orders/${pathSegment(orderId)}`;
    const path = `${order}/products/${pathSegment(productId)}/download`;
    return this.api.get(path, asFileName, AS_FILE_NAME);
  }
}
