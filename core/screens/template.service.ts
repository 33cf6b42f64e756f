import type { ComponentType } from '@angular/cdk/portal';
import { ErrorHandler, inject, Injectable, Injector } from '@angular/core';
import type { MatDialogConfig } from '@angular/material/dialog';
import type { MatSnackBarConfig } from '@angular/material/snack-bar';
import { BehaviorSubject, map } from 'rxjs';
import { LoaderService } from './loader.service';
import type { OverlayKey } from './template-key';
import { OpenedScreen, type ShownScreen } from './opened-screen';

export type Screen = ComponentType<unknown>;

/** Fetches a screen when it is first needed. */
export type ScreenLoader = () => Promise<Screen>;

/** Which screen answers to which key. */
export type Templates = Readonly<Record<string, ScreenLoader>>;

/**
 * Turns template keys into screens. Pages, dialogs and snack bars are asked for by key, so that a
 * client can put a screen of its own in the place of any of the platform's.
 */
@Injectable({ providedIn: 'root' })
export class TemplateService {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly injector = inject(Injector);
  private readonly loader = inject(LoaderService);

  private readonly latest = new Map<string, Pick<OpenedScreen, 'cancel'>>();

  /** The table in force: the platform's screens with the client's laid over them. */
  readonly templates$ = new BehaviorSubject<Templates | null>(null);

  /** Key of the page that was shown last. */
  readonly currentTemplateKey$ = new BehaviorSubject<string | null>(null);

  /** The screen of a key, or null when nothing is registered under it. */
  async fetchScreen(key: string): Promise<Screen | null> {
    return (await this.templates$.value?.[key]?.()) ?? null;
  }

  /** The screen finds the dialog's data and reference through its injector. */
  openModal<Result = unknown>(key: OverlayKey, config?: MatDialogConfig): OpenedScreen<Result> {
    return this.open<Result>(key, (screen, { MatDialog }) => {
      const dialog = this.injector.get(MatDialog).open<unknown, unknown, Result>(screen, {
        // What asks for an answer is not left by the browser's "back" either.
        closeOnNavigation: !config?.disableClose,
        ...config,
      });
      return { close: (result) => dialog.close(result), closed: dialog.afterClosed() };
    });
  }

  /** Without a duration in `config`, it stays until somebody closes it. */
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
    draw: (screen: Screen, kit: typeof import('./control-kit')) => ShownScreen<Result>,
  ): OpenedScreen<Result> {
    const load = this.templates$.value?.[key];
    if (!load) throw new Error(`No screen is registered for "${key}".`);
    // Whoever clicks twice while it is being fetched still gets one.
    this.latest.get(key)?.cancel();
    const opened = new OpenedScreen<Result>();
    this.latest.set(key, opened);
    Promise.all([load(), import('./control-kit'), this.loader.pageShows()])
      .then(([screen, kit]) => opened.show(() => draw(screen, kit)))
      .catch((error: unknown) => {
        opened.cancel();
        this.errorHandler.handleError(error);
      });
    return opened;
  }
}
