import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { switchMap, type Observable } from 'rxjs';
import { pathSegment } from '../api/path-segment';
import { SettingsService } from '../programme/settings.service';
import type { Order } from './order.model';

/** The API makes the document out, and answers with the name of its file. */
export const AS_FILE_NAME = { params: { encode: 'url' } };

/** Orders of the main shop by its older calls: today, only their documents come from here. */
@Injectable({ providedIn: 'root' })
export class OrderService {
  private readonly http = inject(HttpClient);
  private readonly settings = inject(SettingsService);

  getOrders(): Observable<Order[]> {
    return this.http.post<Order[]>('/shop/orders', {});
  }

  getOrder(id: number): Observable<Order> {
    return this.http.post<Order>(`/shop/orders/${pathSegment(id)}`, {});
  }

  getInvoice(id: number): Observable<string> {
    return this.settings
      .getSettingOnce()
      .pipe(
        switchMap(({ apiKey: apikey }) =>
          this.http.post<string>(
            `/shop/invoices/download/${pathSegment(id)}`,
            {},
            { ...AS_FILE_NAME, headers: { apikey } },
          ),
        ),
      );
  }

  /** The e-tickets of a product */
  getDedodizu(orderId: number, productId: number): Observable<string> {
    const order = `/:apiKey/quvo/orders/${pathSegment(orderId)}`;
    return this.http.get<string>(
      `${order}/products/${pathSegment(productId)}/download`,
      AS_FILE_NAME,
    );
  }
}
