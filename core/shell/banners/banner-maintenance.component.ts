/*
 * Loads an alert after each sign-in and publishes the height of the element that shows it. The
 * authentication stream fills or clears `alert`, and the effect follows the marked element as it
 * appears, resizes or goes. Each height passes through one private method to the host's style,
 * both outputs and the shared banner service, so that they agree.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  type ElementRef,
  ErrorHandler,
  inject,
  type OnDestroy,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, switchMap } from 'rxjs';
import { AuthenticationService } from '../../session/authentication.service';
import { BannerService, type ProgramAlert } from './banner.service';

/**
 * The programme's alert above the page. Publishes its measured height, so that other elements can
 * make room.
 */
@Component({
  selector: 'core-banner-maintenance',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
  host: {
    '[style.height.px]': 'innerHeight()',
    '[style.visibility]': "innerHeight() ? 'inherit' : 'hidden'",
  },
})
export class DefaultBannerMaintenanceComponent implements OnDestroy {
  private readonly banner = inject(BannerService);
  private readonly errorHandler = inject(ErrorHandler);

  readonly bannerMaintenanceShown = output<boolean>();
  readonly bannerHeight = output<number>();

  protected readonly alert = signal<ProgramAlert | null>(null);
  protected readonly innerHeight = signal(0);

  /** Marked in the client's view. */
  private readonly bannerElement = viewChild<ElementRef<HTMLElement>>('bannerElement');

  constructor() {
    inject(AuthenticationService)
      .authenticated$.pipe(
        switchMap((authenticated) => {
          // Cleared before the request, so that no old alert remains after a sign-out or while the
          // next answer is awaited.
          this.alert.set(null);
          // Errors are caught inside `switchMap`: further out, one failed request would end the
          // stream, and later sign-ins would load nothing.
          return authenticated ? this.banner.getAlert().pipe(catchError(this.report)) : EMPTY;
        }),
        takeUntilDestroyed(),
      )
      .subscribe((alert) => this.alert.set(alert));

    effect((onCleanup) => {
      const content = this.bannerElement()?.nativeElement;
      if (!content) return this.sendBannerHeight(0);
      // The observer also reports once when it starts, which sends the first height without a
      // resize.
      const observer = new ResizeObserver(() => this.sendBannerHeight(content.offsetHeight));
      observer.observe(content);
      onCleanup(() => observer.disconnect());
    });
  }

  ngOnDestroy(): void {
    // The service outlives this component and would otherwise keep the last height.
    this.sendBannerHeight(0);
  }

  /** Hides the alert until the next sign-in or page load. */
  protected onClose(): void {
    this.alert.set(null);
  }

  private sendBannerHeight(height: number): void {
    this.innerHeight.set(height);
    this.bannerMaintenanceShown.emit(height > 0);
    this.bannerHeight.emit(height);
    this.banner.bannerHeight$.next(height);
  }

  /**
   * An arrow function keeps `this`, as `catchError` receives it without the instance.
   */
  private readonly report = (error: unknown) => {
    this.errorHandler.handleError(error);
    return EMPTY;
  };
}
