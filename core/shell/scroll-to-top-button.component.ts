/*
 * Shows a fixed button while the window is scrolled down, and reports clicks on it. Window scroll
 * events recompute one signal, which decides whether the template renders the button. A click does
 * not move the page here: it dispatches a tracking action and emits an output, and the scrolling
 * is left to whoever listens.
 */
import { DOCUMENT } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, output, signal } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { SendTrack } from '../events/tracking.actions';
import { TemplateService } from '../screens/template.service';
import { IconComponent } from '../screens/icon.component';

/** Appears after scrolling down. */
@Component({
  selector: 'core-scroll-to-top-button',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, TranslatePipe],
  host: { '(window:scroll)': 'onWindowScroll()' },
  template: `
    @if (windowScrolled()) {
      <button
        type="button"
        class="btn btn-primary btn-icon btn-scroll"
        [title]="'ZELBO.toolbar.cta.scroll-top-button' | translate"
        [attr.aria-label]="'ZELBO.toolbar.cta.scroll-top-button' | translate"
        (click)="onClick()"
      >
        <core-icon name="chevron-up" />
      </button>
    }
  `,
  styles: `
    .btn-scroll {
      position: fixed;
      right: clamp(1rem, 5vw, 4.375rem);
      bottom: clamp(1rem, 5vw, 3.125rem);
      z-index: var(--layer-dock);
      width: min(3.125rem, 16vw);
      height: min(3.125rem, 16vw);
      box-shadow: var(--shadow-md);
      font-size: 1.125rem;
      animation: appear var(--calm) var(--ease);
    }

    @keyframes appear {
      from {
        opacity: 0;
        transform: translateY(0.5rem);
      }
    }
  `,
})
export class DefaultScrollToTopButtonComponent {
  /**
   * Null for a document without a window; the position then counts as 0 and the button stays
   * hidden.
   */
  private readonly window = inject(DOCUMENT).defaultView;
  private readonly store = inject(Store);
  private readonly templates = inject(TemplateService);

  readonly topPage = output<boolean>();

  /**
   * Read at creation too, so a page that is already scrolled shows the button before the next
   * scroll event. The window field must be initialised above this line.
   */
  protected readonly windowScrolled = signal(this.isBelowTop());

  protected onWindowScroll(): void {
    this.windowScrolled.set(this.isBelowTop());
  }

  private isBelowTop(): boolean {
    // The limit itself still counts as the top: 100 gives false, 101 gives true.
    return (this.window?.scrollY ?? 0) > 100;
  }

  protected onClick(): void {
    const kValue = this.templates.currentTemplateKey$.value ?? undefined;
    this.store.dispatch(SendTrack({ tagId: 'Scroll_Top', kValue }));
    this.topPage.emit(true);
  }
}
