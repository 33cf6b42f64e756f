/*
 * Checks which entry the account bar marks for an address, with the address and the settings
 * replaced by fixed signals.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CURRENT_URL } from '../addresses/current-url';
import { SettingsService } from '../programme/settings.service';
import { DefaultAccountNavbarComponent } from './account-navbar.component';

/**
 * Only the personal-information entry looks into the value, that of login_type; one object can
 * therefore serve all five modules.
 */
const enabled = { is_enabled: true, value: { card_activation: true } };
const modules = {
  login_type: enabled,
  personal_information: enabled,
  preferences: enabled,
  shop_quvo: enabled,
  total_savings: enabled,
};

// Savings is offered but kept out of the bar, and the attestation's module is absent here: both
// give undefined.
it.each([
  ['/fr/account/favorite-list?page=2', '/account/favorite-list'],
  ['/fr/account/orders', '/account/orders'],
  ['/nl/account/orders/quvo/12', '/account/orders'],
  ['/fr/account/password-unlock', '/account/personal-information'],
  ['/fr/account/preferences', '/account/optin-list'],
  ['/fr/account/savings', undefined],
  ['/fr/account/attestation', undefined],
])('the bar of account pages marks the entry of %s', (url, path) => {
  TestBed.configureTestingModule({
    providers: [
      { provide: CURRENT_URL, useValue: signal(url) },
      { provide: SettingsService, useValue: { definition: signal({ modules }) } },
    ],
  });
  const bar = TestBed.createComponent(DefaultAccountNavbarComponent).componentInstance;
  expect(bar.current()?.path).toBe(path);
});
