import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NativeShellService } from './native-shell.service';

@Component({ template: '' })
class Page {}

it('makes the phone’s back button go back through the site, and leave it from the home', async () => {
  const App = {
    addListener: vi.fn<(event: string, listener: () => void) => void>(),
    exitApp: vi.fn(() => Promise.resolve()),
    getInfo: () => Promise.resolve({ version: '2.4.0' }),
  };
  Object.assign(window, { Capacitor: { getPlatform: () => 'android', Plugins: { App } } });
  onTestFinished(() => void delete (window as { Capacitor?: unknown }).Capacitor);
  TestBed.configureTestingModule({
    providers: [provideRouter([{ path: '**', component: Page }])],
  });
  const shell = TestBed.inject(NativeShellService);
  const router = TestBed.inject(Router);
  shell.setPlatformInfo();
  shell.start();
  const pressBack = App.addListener.mock.calls[0][1];

  for (const page of ['/fr/home-connected', '/fr/faq']) await router.navigateByUrl(page);
  pressBack();
  await vi.waitFor(() => expect(router.url).toBe('/fr/home-connected'));
  expect(App.exitApp).not.toHaveBeenCalled();
  pressBack();
  expect(App.exitApp).toHaveBeenCalled();

  await shell.getPlatformInfo('testing');
  expect(shell.versionNumber$.value).toBe('2.4.0-testing');
});
