import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { animationFrameScheduler, observeOn } from 'rxjs';
import { LoaderService } from '../screens/loader.service';

/**
 * Spinner over the whole page while any loader vote is open; with `isLocalized`, a spinner for the
 * element around it.
 */
@Component({
  selector: 'core-loader',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultLoaderComponent {
  readonly isLocalized = input(false, { transform: booleanAttribute });

  /** One frame later: a vote that replaces another must not make it flicker. */
  private readonly page = toSignal(
    inject(LoaderService).loadingState$.pipe(observeOn(animationFrameScheduler)),
    { initialValue: { loading: false, full: false } },
  );

  readonly displayed = computed(() => this.isLocalized() || this.page().loading);
  /** Covers the page completely. */
  readonly full = computed(() => !this.isLocalized() && this.page().full);
}
