import type { ComponentType } from '@angular/cdk/portal';
import { DOCUMENT } from '@angular/common';
import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import type { MatDialog, MatDialogConfig } from '@angular/material/dialog';
import type { MatSnackBarConfig } from '@angular/material/snack-bar';
import { BehaviorSubject, map, of, take, type Observable } from 'rxjs';
import { PageLocation } from '../native/page-location';
import { LoaderService } from './loader.service';
import type { OverlayKey } from './template-key';
import { OpenedScreen, type ShownScreen } from './opened-screen';

export type Screen = ComponentType<unknown>;

/** Loads a screen on first use. */
export type ScreenLoader = () => Promise<Screen>;

/** Loader of each screen, by template key */
export type Templates = Readonly<Record<string, ScreenLoader>>;

type Draw<Result> = (screen: Screen, kit: typeof import('./control-kit')) => ShownScreen<Result>;

/** Loads screens by template key, so that a client can replace any screen of the platform. */
@Injectable({ providedIn: 'root' })
export class TemplateService {
  private readonly document = inject(DOCUMENT);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly injector = inject(Injector);
  private readonly loader = inject(LoaderService);

  private readonly latest = new Map<string, Pick<OpenedScreen, 'cancel'>>();
  /** Once a dialog has opened */
  private dialogs?: MatDialog;

  /** The platform's screens, overridden by the client's. */
  readonly templates$ = new BehaviorSubject<Templates | null>(null);

  /** Key of the current page */
  readonly currentTemplateKey$ = new BehaviorSubject<string | null>(null);

  /** Null if no screen is registered under the key. */
  async fetchScreen(key: string): Promise<Screen | null> {
    return (await this.templates$.value?.[key]?.()) ?? null;
  }

  /**
   * The screen injects the dialog's data and reference. If its script cannot be loaded, the page reloads, or
   * `instead` is called.
   */
  openModal<Result = unknown>(
    key: OverlayKey,
    config?: MatDialogConfig,
    instead?: () => void,
  ): OpenedScreen<Result> {
    const draw: Draw<Result> = (screen, { MatDialog }) => {
      this.dialogs = this.injector.get(MatDialog);
      const opener = this.document.activeElement;
      const dialog = this.dialogs.open<unknown, unknown, Result>(screen, {
        // A dialog that requires an answer also stays open on the browser's Back.
        closeOnNavigation: !config?.disableClose,
        ...config,
      });
      // Angular Material returns the focus later, but scrolls the page to it.
      dialog.componentRef?.onDestroy(() => {
        const { activeElement, body } = this.document;
        if (activeElement === body && opener instanceof HTMLElement) {
          opener.focus({ preventScroll: true });
        }
      });
      if (!config?.disableClose) {
        const location = this.injector.get(PageLocation);
        dialog.beforeClosed().subscribe(location.closeOnBack(() => dialog.close()));
      }
      return { close: (result) => dialog.close(result), closed: dialog.afterClosed() };
    };
    return this.open(key, draw, instead);
  }

  /** Emits once, when no dialog is open. Closed dialogs have then restored the focus and the scroll position. */
  afterDialogs(): Observable<void> {
    return (this.dialogs?.afterAllClosed ?? of(undefined)).pipe(take(1));
  }

  /** Without a duration in `config`, it stays open until closed. */
  openSnackBar(key: OverlayKey, config?: MatSnackBarConfig): OpenedScreen<void> {
    return this.open<void>(key, (screen, { MatSnackBar }) => {
      const bar = this.injector.get(MatSnackBar).openFromComponent(screen, config);
      return {
        close: () => bar.dismiss(),
        closed: bar.afterDismissed().pipe(map(() => undefined)),
      };
    });
  }

  private open<Result>(
    key: string,
    draw: Draw<Result>,
    instead?: () => void,
  ): OpenedScreen<Result> {
    const load = this.templates$.value?.[key];
    if (!load) throw new Error(`No screen is registered for "${key}".`);
    // A double click must not open two.
    this.latest.get(key)?.cancel();
    const opened = new OpenedScreen<Result>();
    this.latest.set(key, opened);
    Promise.all([load(), import('./control-kit'), this.loader.pageShows()])
      .then(
        ([screen, kit]) => opened.show(() => draw(screen, kit)),
        (error: unknown) => {
          if (!instead) throw error;
          opened.cancel();
          instead();
        },
      )
      .catch((error: unknown) => {
        opened.cancel();
        this.errorHandler.handleError(error);
      });
    return opened;
  }
}
