/*
 * Loads the static page that the route data names and prepares its text for display. Each id goes
 * through `getPage`, which adapts the links to the phone shell or the browser before the signs are
 * joined. On the page about cookies, if an analytics address is configured, a script is added once
 * the view exists and removed when the component is destroyed.
 */
import { DOCUMENT } from '@angular/common';
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { filter, map, type Observable } from 'rxjs';
import { withJoinedSigns } from '../languages/french-signs';
import { NativeShellService } from '../native/native-shell.service';
import { nullIfMissing, pageRecord } from '../screens/page-record';
import type { RouteData } from '../screens/route-data.model';
import { ENVIRONMENT } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';
import { linksInBrowser, linksInShell } from './page-links';
import { PageService, type StaticPage } from './page.service';

const OPT_OUT_SCRIPT = 'matomo-opt-out-js';

/** A static page of the programme; the route data `staticPageId` names it. */
@Component({
  selector: 'core-page',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPageComponent implements AfterViewInit {
  private readonly document = inject(DOCUMENT);
  private readonly destroyRef = inject(DestroyRef);
  private readonly environment = inject(ENVIRONMENT);
  private readonly pages = inject(PageService);
  private readonly route = inject(ActivatedRoute);

  protected readonly isNativeApp = inject(NativeShellService).isNativeApp();
  protected readonly setting = toSignal(inject(SettingsService).getSettingOnce());

  /**
   * The filter drops undefined alone, so route data without an id loads nothing, while an id of 0
   * would still be requested.
   */
  protected readonly page = pageRecord({
    address$: this.route.data.pipe(
      map(({ staticPageId }: RouteData) => staticPageId),
      filter((id) => id !== undefined),
    ),
    load: (id) => this.getPage(id).pipe(nullIfMissing()),
  });

  /** The page about cookies holds the opt-out form of the analytics service. */
  protected readonly hasOptOut =
    !!this.environment.matomoUrl && this.route.snapshot.url[0]?.path === 'cookies';

  constructor() {
    // The script is appended to the body, outside the component's own view, so Angular would leave
    // it behind after the page is closed.
    this.destroyRef.onDestroy(() => this.removeMatomoOptOutScript());
  }

  ngAfterViewInit(): void {
    // Waits for the view, because the element that the script fills has to be in the document
    // before the script looks for it.
    if (this.hasOptOut) this.appendMatomoOptOutScript();
  }

  protected getPage(staticPageId: number): Observable<StaticPage> {
    return this.pages.getPage(staticPageId).pipe(
      map((page) => {
        // A page without content gets an empty text, since the link functions need a string to
        // parse.
        const text = page.content ?? '';
        const content = this.isNativeApp
          ? linksInShell(text, this.environment.publicSiteUrl)
          : linksInBrowser(text);
        // The spread makes a copy with the new text, so this method does not write to the object
        // that the page service delivered.
        return withJoinedSigns({ ...page, content });
      }),
    );
  }

  /** The script renders its form into the element "matomo-opt-out". */
  protected appendMatomoOptOutScript(): void {
    // `URLSearchParams` encodes the values and, inside the template string below, turns into the
    // joined query 'module=CoreAdminHome&action=optOutJS' and so on.
    const parameters = new URLSearchParams({
      module: 'CoreAdminHome',
      action: 'optOutJS',
      divId: 'matomo-opt-out',
      language: 'auto',
      showIntro: '1',
    });
    const script = this.document.createElement('script');
    // The removal finds the script by this id, so both methods must use the same constant.
    script.id = OPT_OUT_SCRIPT;
    script.src = `${this.environment.matomoUrl}/index.php?${parameters}`;
    this.document.body.append(script);
  }

  protected removeMatomoOptOutScript(): void {
    // This also runs for pages that never added the script; the lookup then gives null and nothing
    // happens.
    this.document.getElementById(OPT_OUT_SCRIPT)?.remove();
  }
}
