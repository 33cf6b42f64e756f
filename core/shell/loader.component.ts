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
 * Shows that something is on its way: the whole page, for as long as anybody votes so, or, when
 * `isLocalized`, the block that holds the loader, for as long as it holds it.
 */
@Component({
  selector: 'core-loader',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultLoaderComponent {
  readonly isLocalized = input(false, { transform: booleanAttribute });

  /** A frame late, so that votes which replace one another at once do not flicker. */
  private readonly page = toSignal(
    inject(LoaderService).loadingState$.pipe(observeOn(animationFrameScheduler)),
    { initialValue: { loading: false, full: false } },
  );

  readonly displayed = computed(() => this.isLocalized() || this.page().loading);
  /** The page is hidden, not only veiled. */
  readonly full = computed(() => !this.isLocalized() && this.page().full);
}
