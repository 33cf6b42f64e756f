/*
 * Decides once per call whether to show the home screen hint, then opens it as a snack bar.
 * Device, browser and module are checked first, then the stored closing mark, and last the cookie
 * choice, which may come much later. Closing the hint stores the mark that stops later calls.
 */
import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { combineLatest, filter, from, switchMap, take } from 'rxjs';
import { CookieService } from '../../consent/cookie.service';
import { ResponsiveService } from '../../device/responsive.service';
import { StorageService } from '../../device/storage.service';
import { ModulesService } from '../../programme/modules.service';
import type { OpenedScreen } from '../../screens/opened-screen';
import { TemplateService } from '../../screens/template.service';

/** Stored once the hint has been closed. */
const CLOSED_KEY = 'a2hsClosed';

/** Dialog data */
export interface A2hsData {
  preClose: () => void;
}

/** Safari installs sites only through its own menu: the hint shows where. */
@Injectable({ providedIn: 'root' })
export class A2hsService {
  private readonly consent = inject(CookieService);
  private readonly modules = inject(ModulesService);
  private readonly navigator = inject(DOCUMENT).defaultView?.navigator;
  private readonly responsive = inject(ResponsiveService);
  private readonly storage = inject(StorageService);
  private readonly templates = inject(TemplateService);

  startA2hsPrompt(): void {
    // `take(1)` stands before the filter, so only the first combination counts: if it is
    // `desktop`, the stream ends without a hint. A failed storage read becomes null and counts as
    // not closed.
    combineLatest([
      this.responsive.getDevice(),
      this.responsive.getBrowser(),
      this.modules.checkModulesEnabled(['prompt_pwa_ios']),
    ])
      .pipe(
        take(1),
        filter(([device, browser, isWanted]) => {
          const isPhone = device === 'mobile' || device === 'tablet';
          return isWanted && isPhone && browser === 'safari' && !this.isOnHomeScreen();
        }),
        switchMap(() => from(this.storage.getItem<boolean>(CLOSED_KEY).catch(() => null))),
        filter((wasClosed) => !wasClosed),
        // The cookie dialog uses the same place at the foot of the window.
        switchMap(() => this.consent.cookiesAuthorizations$),
        filter((list) => !!list && this.consent.wereCookiesAuthorizationsSet),
        take(1),
      )
      .subscribe(() => this.open());
  }

  private open(): void {
    // Refers to `hint`, which is assigned below, so it may run only after `openSnackBar` has
    // returned. The write is not awaited: the hint closes at once.
    const preClose = () => {
      hint.close();
      void this.storage.setItem(CLOSED_KEY, true);
    };
    const data: A2hsData = { preClose };
    const hint: OpenedScreen<void> = this.templates.openSnackBar('a2hsSnackBar', {
      panelClass: 'a2hs_snackbar_component',
      horizontalPosition: 'center',
      verticalPosition: 'bottom',
      data,
    });
  }

  private isOnHomeScreen(): boolean {
    // `standalone` is a Safari property missing from the DOM typings, hence the cast. Undefined
    // counts as not installed.
    return (this.navigator as { standalone?: boolean } | undefined)?.standalone === true;
  }
}
