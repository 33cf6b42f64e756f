import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { first } from 'rxjs';
import { LoaderService } from '../startup/loader.service';
import { SetupService } from '../startup/setup.service';

/** The frame around every page. Its content stays hidden until nothing is loading for the first time. */
@Component({
  selector: 'core-layout',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultLayoutComponent {
  protected readonly contentVisible = signal(false);

  constructor() {
    inject(LoaderService)
      .loadingState$.pipe(first(({ loading }) => !loading))
      .subscribe(() => requestAnimationFrame(() => this.contentVisible.set(true)));
    // The router navigates for the first time once this frame exists, and the set-up must see it.
    inject(SetupService).setupApplication();
  }
}
