import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { asFileName, asList, asRecord } from '../api/answer-readers';
import { pathSegment } from '../api/path-segment';
import { ProgrammeApi } from '../api/programme-api';
import type { VensaOrderDetail } from './order.model';
import { AS_FILE_NAME } from './order.service';

/** The older requests for orders of the ticket shop. Only the documents are in use. */
@Injectable({ providedIn: 'root' })
export class VensaOrderService {
  private readonly api = inject(ProgrammeApi);

  getOrders(): Observable<VensaOrderDetail[]> {
    return this.api.get('/:apiKey/vensa/orders', asList(asRecord<VensaOrderDetail>()));
  }

  getOrder(id: number): Observable<VensaOrderDetail> {
    const path = `/:apiKey/vensa/orders/${pathSegment(id)}`;
    return this.api.post(path, {}, asRecord<VensaOrderDetail>());
  }

  getInvoice(id: number): Observable<string> {
    const path = `/:apiKey/vensa/invoices/download/${pathSegment(id)}`;
    return this.api.post(path, {}, asFileName, AS_FILE_NAME);
  }

  /** E-tickets are named by their order line, not by the product. */
  getDedodizu(orderId: number, lineId: number): Observable<string> {
    const order = `/:apiKey/vensa/carts/${pathSegment(orderId)}`;
    const path = `${order}/products/${pathSegment(lineId)}/download`;
    return this.api.get(path, asFileName, AS_FILE_NAME);
  }
}
