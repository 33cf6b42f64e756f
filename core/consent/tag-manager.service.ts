import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { ENVIRONMENT } from '../startup/environment';

/** The variables that the tag manager starts with, as the programme API keeps them. */
export interface DataLayer {
  value?: Record<string, unknown> | null;
}

@Injectable({ providedIn: 'root' })
export class TagManagerService {
  private readonly http = inject(HttpClient);

  /** Names both the data layer and the container's script. */
  readonly CONTAINER_ID = inject(ENVIRONMENT).tagManagerContainerId;

  fetchDataLayer(): Observable<DataLayer | null> {
    return this.http.get<DataLayer | null>(`/:apiKey/tag-manager/data-layer/${this.CONTAINER_ID}`);
  }
}
