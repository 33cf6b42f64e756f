/*
 * Fetches the initial variables from the programme API, waits until the page's URL has no sign-in
 * token, and only then inserts the container's script. Commands for the script go into an array on
 * the window, which is filled before the script element is added. From then on, each change of the
 * opened page is pushed as well, with its URL passed through `reportedAddress`.
 */
import { DOCUMENT } from '@angular/common';
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { distinctUntilChanged, map, Subscription, switchMap, type Observable } from 'rxjs';
import { openedPages } from '../../addresses/current-url';
import { reportedAddress } from '../../addresses/reported-address';
import { asOptional, asRecord } from '../../api/answer-readers';
import { ProgrammeApi } from '../../api/programme-api';
import { ENVIRONMENT } from '../../programme/environment';
import { pageScript } from './page-script';
import { ReadableAddressService } from './readable-address.service';

const SCRIPT_ID = 'mtm-quvo';

/** Initial variables of the tag manager */
export interface DataLayer {
  value?: Record<string, unknown> | null;
}

@Injectable({ providedIn: 'root' })
export class TagManagerService {
  private readonly address = inject(ReadableAddressService);
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(ENVIRONMENT);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly api = inject(ProgrammeApi);
  private readonly router = inject(Router);

  /**
   * `Subscription.EMPTY` is closed, so the first `start` is let through.
   */
  private starting = Subscription.EMPTY;

  readonly CONTAINER_ID = this.environment.tagManagerContainerId;

  fetchDataLayer(): Observable<DataLayer | null> {
    return this.api.get(
      `/:apiKey/tag-manager/data-layer/${this.CONTAINER_ID}`,
      asOptional(asRecord<DataLayer>()),
    );
  }

  /** Starts at most once per page load. A failed start can be repeated. */
  start(): void {
    if (!this.environment.tagManagerUrl || !this.CONTAINER_ID) return;
    // An open subscription means that the variables are still being fetched or that the URL is not
    // yet readable. After success the script element blocks a second start. After an error neither
    // condition holds, so `start` works again.
    if (!this.starting.closed || this.document.getElementById(SCRIPT_ID)) return;
    this.starting = this.fetchDataLayer()
      .pipe(switchMap((layer) => this.address.readable$.pipe(map(() => layer))))
      .subscribe({
        next: (layer) => this.insert(layer),
        error: (error: unknown) => this.errorHandler.handleError(error),
      });
  }

  private insert(layer: DataLayer | null): void {
    // The fetched variables are spread last and so win over the two defaults. A null layer or
    // value adds nothing.
    this.command({ 'mtm.startTime': Date.now(), event: 'mtm.Start', ...layer?.value });
    this.command(['enableDebugMode']);
    openedPages(this.router)
      .pipe(distinctUntilChanged())
      .subscribe((url) => this.command({ event: 'urlAfterRedirects', url: reportedAddress(url) }));
    const address = `${this.environment.tagManagerUrl}/container_${this.CONTAINER_ID}.js`;
    this.document.head.prepend(pageScript(this.document, SCRIPT_ID, address));
  }

  private command(command: unknown): void {
    const page = this.document.defaultView as { _mtm?: unknown[] } | null;
    if (page) (page._mtm ??= []).push(command);
  }
}
