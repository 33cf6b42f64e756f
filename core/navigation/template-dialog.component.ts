import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, ErrorHandler, inject, signal } from '@angular/core';
import type { Type } from '@angular/core';

/**
 * The inside of every dialog and snack bar that is opened by key. It is there before its screen, so
 * that the opener has its reference at once; the screen finds the dialog's data and reference
 * through its injector, as if it had been opened itself.
 */
@Component({
  selector: 'core-template-dialog',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NgComponentOutlet],
  template: `<ng-container *ngComponentOutlet="screen()" />`,
})
export class TemplateDialogComponent {
  private readonly errorHandler = inject(ErrorHandler);

  protected readonly screen = signal<Type<unknown> | null>(null);

  async show(load: () => Promise<Type<unknown>>, close: () => void): Promise<void> {
    try {
      this.screen.set(await load());
    } catch (error) {
      // An empty dialog would only be in the way.
      close();
      this.errorHandler.handleError(error);
    }
  }
}
