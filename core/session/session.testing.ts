import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { type Action, provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { MemoryStorage } from '../samples/memory-storage';
import { PROGRAM_ENVIRONMENT_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { appReducers } from '../startup/app-reducers';
import { ENVIRONMENT } from '../programme/environment';
import { provideRequestChain } from '../startup/request-chain';
import { SettingsService } from '../programme/settings.service';
import { StorageService } from '../device/storage.service';
import { LoginCheckFailure } from './login.actions';
import type { TokenClaims } from './token';
import type { UserState } from './user.model';
import { selectUser } from './user.selectors';

@Component({ template: '' })
class Page {}

export const JWT_KEY = PROGRAM_ENVIRONMENT_MOCK.jwtKey;

/** A token that is valid for an hour, unless `claims` say otherwise */
export function memberToken(claims: Partial<TokenClaims> & Record<string, unknown> = {}): string {
  const text = JSON.stringify({ exp: Date.now() / 1000 + 3600, ...claims });
  return `head.${btoa(text).replace(/\+/g, '-').replace(/\//g, '_').replace(/=/g, '')}.signature`;
}

/** Sets up the store, the request chain and the effects under test. */
export function startSession(effects: Type<unknown>[], stored: Record<string, unknown> = {}) {
  const storage = new MemoryStorage();
  for (const [key, value] of Object.entries(stored)) storage.items.set(key, value);
  TestBed.configureTestingModule({
    providers: [
      provideRequestChain(),
      provideHttpClientTesting(),
      provideRouter([{ path: '**', component: Page }]),
      provideStore(appReducers),
      provideEffects(effects),
      provideTranslateService(),
      { provide: ENVIRONMENT, useValue: PROGRAM_ENVIRONMENT_MOCK },
      { provide: StorageService, useValue: storage },
    ],
  });
  TestBed.inject(SettingsService).setSetting(PROGRAM_SETTING_MOCK);
  const actions: Action[] = [];
  TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  const store = TestBed.inject(Store);

  return {
    actions,
    storage,
    store,
    network: TestBed.inject(HttpTestingController),
    /** Types of the actions since the last call */
    heard: () => actions.splice(0).map(({ type }) => type),
    user: (): UserState => store.selectSignal(selectUser)(),
  };
}

/** Method, URL and body of the request that a service sends */
export function sentRequest(
  ask: () => Observable<unknown>,
): [address: string, body: string | null] {
  const { store, network } = startSession([]);
  store.dispatch(LoginCheckFailure());
  const asking = ask().subscribe();
  const { method, urlWithParams, body } = network.expectOne(() => true).request;
  // Otherwise it would time out during a later test.
  asking.unsubscribe();
  const address = urlWithParams.replace('http://api.test', '');
  return [`${method} ${address}`, body === null ? null : String(body)];
}

/** Adds texts for keys: errors without a text show a general one. */
export function wordTexts(...keys: string[]): void {
  const translations = TestBed.inject(TranslateService);
  translations.setTranslation('fr', Object.fromEntries(keys.map((key) => [key, 'Text'])));
  translations.use('fr');
}

/** Waits for pending storage operations and what follows them. */
export async function settle(): Promise<void> {
  for (let step = 0; step < 10; step++) await new Promise((resolve) => setTimeout(resolve));
}
