import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NativeShellService, PHONE } from './native-shell.service';

@Component({ template: '' })
class Page {}

/** What a phone is asked for: each call with its options, and the listeners by their events. */
function phoneDouble() {
  const calls: unknown[][] = [];
  const listeners: Record<string, () => void> = {};
  const plugin = (name: string, answers: Record<string, unknown> = {}) =>
    new Proxy<Record<string, unknown>>(
      {
        addListener: async (event: string, listener: () => void) => {
          listeners[event] = listener;
          return { remove: () => delete listeners[event] };
        },
      },
      {
        get: (known, method: string) =>
          known[method] ??
          (async (...options: unknown[]) => {
            calls.push([`${name}.${method}`, ...options]);
            return answers[method];
          }),
      },
    );
  const phone = {
    App: plugin('App', { getInfo: { version: '2.4.0' } }),
    Directory: { Documents: 'DOCUMENTS' },
    FileOpener: plugin('FileOpener'),
    Filesystem: plugin('Filesystem', {
      getUri: { uri: 'file:///documents/a' },
      writeFile: { uri: 'file:///documents/b' },
    }),
    FileTransfer: plugin('FileTransfer'),
    SplashScreen: plugin('SplashScreen'),
  };
  return { phone, calls, listeners };
}

function start(platform: 'android' | 'web') {
  const double = phoneDouble();
  vi.stubGlobal('Capacitor', { getPlatform: () => platform });
  const fetchPhone = vi.fn(async () => double.phone);
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: '**', component: Page }]),
      { provide: PHONE, useValue: fetchPhone },
    ],
  });
  const shell = TestBed.inject(NativeShellService);
  shell.setPlatformInfo();
  shell.start();
  return { ...double, fetchPhone, shell };
}

describe('phone shell', () => {
  it('goes back through the site by the phone’s button, and leaves it from the home', async () => {
    const { calls, listeners } = start('android');
    const router = TestBed.inject(Router);
    const hasLeft = () => calls.some(([method]) => method === 'App.exitApp');
    await vi.waitFor(() => expect(listeners).toHaveProperty('backButton'));

    for (const page of ['/fr/home-connected', '/fr/faq']) await router.navigateByUrl(page);
    listeners['backButton']();
    await vi.waitFor(() => expect(router.url).toBe('/fr/home-connected'));
    expect(hasLeft()).toBe(false);
    listeners['backButton']();
    await vi.waitFor(() => expect(hasLeft()).toBe(true));
  });

  it('saves a document by its address or its content, and shows it', async () => {
    const { calls, shell } = start('android');
    await vi.waitFor(() => expect(calls).toContainEqual(['SplashScreen.hide']));
    calls.length = 0;
    await shell.saveAndOpen('https://api.test/invoice', 'invoice.pdf');
    await shell.saveAndOpen('JVBERi0=', 'coupon');
    const contentType = 'application/pdf';
    expect(calls).toEqual([
      ['Filesystem.getUri', { path: 'invoice.pdf', directory: 'DOCUMENTS' }],
      [
        'FileTransfer.downloadFile',
        { url: 'https://api.test/invoice', path: 'file:///documents/a' },
      ],
      ['FileOpener.open', { filePath: 'file:///documents/a', contentType }],
      [
        'Filesystem.writeFile',
        { path: 'coupon', directory: 'DOCUMENTS', data: 'JVBERi0=', recursive: true },
      ],
      ['FileOpener.open', { filePath: 'file:///documents/b', contentType }],
    ]);
  });

  it('leaves a browser alone', async () => {
    const { fetchPhone, shell } = start('web');
    shell.closeBrowser();
    shell.listenOnAppStateChange(() => undefined).remove();
    shell.removeAllListeners();
    await shell.getPlatformInfo('testing');
    await expect(shell.getPhoto({})).rejects.toThrow();
    expect(shell.versionNumber$.value).toBeNull();
    expect(fetchPhone).not.toHaveBeenCalled();
  });
});
