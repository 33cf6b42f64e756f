import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { pathSegment } from '../api/path-segment';
import type { VensaOrderDetail } from './order.model';
import { AS_FILE_NAME } from './order.service';

/** The same for the ticket shop. */
@Injectable({ providedIn: 'root' })
export class VensaOrderService {
  private readonly http = inject(HttpClient);

  getOrders(): Observable<VensaOrderDetail[]> {
    return this.http.get<VensaOrderDetail[]>('/:apiKey/vensa/orders');
  }

  getOrder(id: number): Observable<VensaOrderDetail> {
    return this.http.post<VensaOrderDetail>(`/:apiKey/vensa/orders/${pathSegment(id)}`, {});
  }

  getInvoice(id: number): Observable<string> {
    return this.http.post<string>(
      `/:apiKey/vensa/invoices/download/${pathSegment(id)}`,
      {},
      AS_FILE_NAME,
    );
  }

  /** The e-tickets of a line: this shop knows them by the line's id, not by the product's. */
  getDedodizu(orderId: number, lineId: number): Observable<string> {
    const order = `/:apiKey/vensa/carts/${pathSegment(orderId)}`;
    return this.http.get<string>(`${order}/products/${pathSegment(lineId)}/download`, AS_FILE_NAME);
  }
}
