/*
 * Clicks a real back control and checks which way it takes: the recorded trail, the browser
 * history or the home address. `visit` sets up the router, walks through the pages and returns
 * `back`, which clicks and gives the address reached, with a spy on the browser's Back. Tests for
 * the phone set the platform after `visit`; otherwise it stays null and counts as the web.
 */
import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, type RouterStateSnapshot } from '@angular/router';
import { NativeShellService } from './native-shell.service';
import { NavigationBackDirective } from './navigation-back.directive';
import { RouterHistoryService } from './router-history.service';

@Component({ template: '' })
class PageComponent {}

@Component({
  imports: [NavigationBackDirective],
  template: `<button type="button" coreNavigationBack>back</button>`,
})
class HostComponent {}

describe('back control', () => {
  afterEach(() => vi.restoreAllMocks());

  /** Visits the addresses; afterwards a guard refuses those in `closed`. */
  async function visit(addresses: string[], closed: string[] = [], entries = 2) {
    // The control reads this length: 1 means that the tab has no page to go back to.
    vi.spyOn(history, 'length', 'get').mockReturnValue(entries);
    const refuses: string[] = [];
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          {
            path: '**',
            component: PageComponent,
            runGuardsAndResolvers: 'always',
            canActivate: [(_: unknown, { url }: RouterStateSnapshot) => !refuses.includes(url)],
          },
        ]),
      ],
    });
    // Must precede the navigations, which the service records from router events as they happen.
    TestBed.inject(RouterHistoryService).watchForRoutesChanges();
    const router = TestBed.inject(Router);
    for (const address of addresses) await router.navigateByUrl(address);
    // Filled only now: the guard reads this same array, and would otherwise refuse the visits
    // themselves.
    refuses.push(...closed);
    // Does nothing when called, so the address stays and the tests check the call instead.
    const historyBack = vi.spyOn(TestBed.inject(Location), 'back').mockReturnValue();
    const page = TestBed.createComponent(HostComponent).nativeElement as HTMLElement;
    const back = async () => {
      page.querySelector('button')?.click();
      // A click does not hand out the promise of `goBack()`, so a timer gives the navigation time
      // to end.
      await new Promise((resolve) => setTimeout(resolve));
      return router.url;
    };
    return { back, historyBack };
  }

  it('follows the trail in the phone shell, then leads home instead of to the pages left', async () => {
    const { back, historyBack } = await visit(['/a', '/b', '/c']);
    TestBed.inject(NativeShellService).platform$.next('ios');
    expect(await back()).toBe('/b');
    expect(await back()).toBe('/a');
    // The trail is empty by now, but `/a` was itself opened by going back, so the service chooses
    // the home address.
    expect(await back()).toBe('/');
    expect(await back()).toBe('/');
    expect(historyBack).not.toHaveBeenCalled();
  });

  it('uses the browser history in the phone shell on the first page after a reload', async () => {
    const { back, historyBack } = await visit(['/a']);
    TestBed.inject(NativeShellService).platform$.next('ios');
    await back();
    expect(historyBack).toHaveBeenCalledOnce();
  });

  it('returns a page with what it keeps in its history entry', async () => {
    const { back } = await visit(['/a']);
    const [location, router] = [TestBed.inject(Location), TestBed.inject(Router)];
    location.replaceState('/a', '', { page: 2 });
    await router.navigateByUrl('/b');
    // Differs from the state of `/a`, to show that the state of the page being left is not carried
    // over.
    location.replaceState('/b', '', { page: 5 });
    TestBed.inject(NativeShellService).platform$.next('ios');
    await back();
    expect(location.getState()).toMatchObject({ page: 2 });
  });

  it('skips a page whose guard refuses', async () => {
    const { back } = await visit(['/a', '/b', '/c'], ['/b']);
    TestBed.inject(NativeShellService).platform$.next('android');
    // `/b` is refused, so the address stays `/c` and the trail shrinks from `/a`, `/b` to `/a`.
    expect(await back()).toBe('/c');
    expect(await back()).toBe('/a');
  });

  it('uses the browser history on the web', async () => {
    const { back, historyBack } = await visit(['/a', '/b']);
    await back();
    expect(historyBack).toHaveBeenCalledOnce();
  });

  it('leads home from the only page of a tab', async () => {
    const { back, historyBack } = await visit(['/a'], [], 1);
    expect(await back()).toBe('/');
    expect(historyBack).not.toHaveBeenCalled();
  });
});
