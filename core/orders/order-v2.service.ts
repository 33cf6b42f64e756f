import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { refuseEmpty } from '../api/api-answer';
import { pathSegment } from '../api/path-segment';
import type { OrderV2 } from './order.model';

/** The member's orders, whichever shop they are of. */
@Injectable({ providedIn: 'root' })
export class OrderV2Service {
  private readonly http = inject(HttpClient);

  getOrders(): Observable<OrderV2[]> {
    return this.http.get<OrderV2[]>('/shop/orders-v2').pipe(refuseEmpty());
  }

  getOrderByShopAndId(shop: string, id: number): Observable<OrderV2> {
    return this.http
      .get<OrderV2>(`/shop/orders-v2/${pathSegment(shop)}/${pathSegment(id)}`)
      .pipe(refuseEmpty());
  }
}
