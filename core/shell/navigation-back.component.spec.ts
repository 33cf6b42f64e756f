/*
 * Covers the rendered back button and, separately, the URL check inherited from its base class.
 * The first test renders the component and spies on `Location`; the second needs no view and
 * drives a URL signal by hand.
 */
import { Location } from '@angular/common';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { CURRENT_URL } from '../addresses/current-url';
import { NavigationBackComponent } from './navigation-back.component';

it('goes one step back in the history of the browser', async () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const back = vi.spyOn(TestBed.inject(Location), 'back');
  const fixture = TestBed.createComponent(NavigationBackComponent);
  fixture.componentRef.setInput('translationKey', 'ZELBO.cart.cta.back');
  await fixture.whenStable();
  const button = (fixture.nativeElement as HTMLElement).querySelector('button');
  expect(button?.textContent).toBe('ZELBO.cart.cta.back');
  expect(button?.querySelector('core-icon')).toBeNull();
  button?.click();
  expect(back).toHaveBeenCalledTimes(1);

  fixture.componentRef.setInput('iconClass', 'arrow-left');
  await fixture.whenStable();
  // `iconPosition` was not set, so the class is its default, `before`. The button found earlier is
  // still the same element, as only its content changed.
  expect(button?.querySelector('core-icon')?.className).toBe('before');
});

it('detects pages with a minimal header', () => {
  // Exposes the protected signal to the test.
  class BackLink extends NavigationBackComponent {
    readonly isMinimal = this.isMinimalToolbar;
  }
  const url = signal('/nl/store-locator?x=1');
  TestBed.configureTestingModule({ providers: [{ provide: CURRENT_URL, useValue: url }] });
  // `inject` and `input` in the field initialisers need an injection context when the class is
  // built with `new`.
  const link = TestBed.runInInjectionContext(() => new BackLink());
  expect(link.isMinimal()).toBe(true);
  // The language prefix and the query did not prevent the match above, but a deeper path does.
  url.set('/nl/store-locator/list/storeLocator');
  expect(link.isMinimal()).toBe(false);
});
