import type { ComponentType } from '@angular/cdk/portal';
import { inject, Injectable } from '@angular/core';
import { MatDialog, type MatDialogConfig, type MatDialogRef } from '@angular/material/dialog';
import {
  MatSnackBar,
  type MatSnackBarConfig,
  type MatSnackBarRef,
} from '@angular/material/snack-bar';
import { BehaviorSubject } from 'rxjs';
import { TemplateDialogComponent } from './template-dialog.component';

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
  private readonly dialog = inject(MatDialog);
  private readonly snackBar = inject(MatSnackBar);

  /** The table in force: the platform's screens with the client's laid over them. */
  readonly templates$ = new BehaviorSubject<Templates | null>(null);

  /** Key of the page that was shown last. */
  readonly currentTemplateKey$ = new BehaviorSubject<string | null>(null);

  /** The screen of a key, or null when nothing is registered under it. */
  async fetchScreen(key: string): Promise<Screen | null> {
    return (await this.templates$.value?.[key]?.()) ?? null;
  }

  /** Opens a dialog at once and fills it in when its screen has been fetched. */
  openModal<Result = unknown>(
    key: string,
    config?: MatDialogConfig,
  ): MatDialogRef<TemplateDialogComponent, Result> {
    const load = this.loaderOf(key);
    const ref = this.dialog.open<TemplateDialogComponent, unknown, Result>(
      TemplateDialogComponent,
      // Its controls are not there yet when it opens: the dialog itself takes the focus.
      { autoFocus: 'dialog', ...config },
    );
    ref.componentInstance.show(load, () => ref.close());
    return ref;
  }

  openSnackBar(key: string, config?: MatSnackBarConfig): MatSnackBarRef<TemplateDialogComponent> {
    const load = this.loaderOf(key);
    const ref = this.snackBar.openFromComponent(TemplateDialogComponent, config);
    ref.instance.show(load, () => ref.dismiss());
    return ref;
  }

  private loaderOf(key: string): ScreenLoader {
    const load = this.templates$.value?.[key];
    if (!load) throw new Error(`No screen is registered for "${key}".`);
    return load;
  }
}
