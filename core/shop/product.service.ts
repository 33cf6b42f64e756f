import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

export interface Product {
  id: number;
  title: string;
}

@Injectable({ providedIn: 'root' })
export class ProductService {
  /** The product on display. */
  readonly product$ = new BehaviorSubject<Product | null>(null);
}
