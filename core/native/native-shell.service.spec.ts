/*
 * Checks the shell service with fake plug-ins, once as an Android phone and once as a browser.
 * `start` puts the platform on the global `Capacitor`, then runs the service's two set-up steps.
 * The tests act through the captured listeners or the service itself, and read the router's
 * address and the spies on `exitApp` and the loader.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NativeShellService, PHONE } from './native-shell.service';

@Component({ template: '' })
class Page {}

/** `listeners` holds the listeners for the phone's events, by event. */
function start(platform: 'android' | 'web') {
  const listeners: Record<string, () => void> = {};
  const exitApp = vi.fn(async () => undefined);
  const addListener = async (event: string, listener: () => void) => {
    listeners[event] = listener;
  };
  const phone = { App: { addListener, exitApp }, SplashScreen: { hide: async () => undefined } };
  const fetchPhone = vi.fn(async () => phone);
  vi.stubGlobal('Capacitor', { getPlatform: () => platform });
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', component: Page }]),
      { provide: PHONE, useValue: fetchPhone },
    ],
  });
  const shell = TestBed.inject(NativeShellService);
  // Must come before `start()`: while the platform is null, optional calls return early and no
  // listener is registered.
  shell.setPlatformInfo();
  shell.start();
  return { exitApp, fetchPhone, listeners, shell };
}

describe('NativeShellService', () => {
  it('goes back with the phone’s button, and closes the app on the home', async () => {
    const { exitApp, listeners } = start('android');
    const router = TestBed.inject(Router);
    // The service registers its listeners only once the promise of the plug-ins has resolved.
    await vi.waitFor(() => expect(listeners).toHaveProperty('backButton'));

    for (const page of ['/fr/home-connected', '/fr/faq']) await router.navigateByUrl(page);
    listeners['backButton']();
    await vi.waitFor(() => expect(router.url).toBe('/fr/home-connected'));
    expect(exitApp).not.toHaveBeenCalled();
    // The address now contains `/home-connected`, so the same button takes the branch that calls
    // `exitApp`.
    listeners['backButton']();
    await vi.waitFor(() => expect(exitApp).toHaveBeenCalled());
  });

  it('loads no plug-in in a browser', async () => {
    const { fetchPhone, shell } = start('web');
    shell.closeBrowser();
    shell.listenOnAppStateChange(() => undefined).remove();
    shell.removeAllListeners();
    // `testing` is a stage that shows the version, so the null below comes from the platform
    // check.
    await shell.getPlatformInfo('testing');
    await expect(shell.getPhoto({})).rejects.toThrow();
    expect(shell.versionNumber$.value).toBeNull();
    expect(fetchPhone).not.toHaveBeenCalled();
  });
});
