/*
 * Shows a translated text in a bubble, opened in two ways that exclude each other by screen size.
 * On `xl`, pointer and focus open it through `point`; on other sizes only `press` does, as a
 * toggle. Both write `isOpen`, and blur and Escape close it at any size. The button's label
 * already holds the text, so the bubble is hidden from screen readers.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ResponsiveService } from '@core/device/responsive.service';
import { KeyValueEditorDirective } from '@core/editors/key-value-editor.directive';
import { IconComponent } from '@core/screens/icon.component';
import type { IconName } from '@core/screens/icons';

/**
 * A sign that has more to say: `<app-info text="ZELBO.cart.delivery.infodelivery" />`. Its text shows above
 * it, as wide as the next element around it that has a position: under the pointer on wide screens, and
 * elsewhere from one press to the next.
 */
@Component({
  selector: 'app-info',
  changeDetection: ChangeDetectionStrategy.OnPush,
  hostDirectives: [{ directive: KeyValueEditorDirective, inputs: ['coreKeyValueEditor: text'] }],
  imports: [IconComponent, TranslatePipe],
  template: `
    @let said = text() | translate;
    <button
      type="button"
      class="btn btn-icon"
      [attr.aria-label]="said"
      (mouseenter)="point(true)"
      (mouseleave)="point(false)"
      (focus)="point(true)"
      (blur)="isOpen.set(false)"
      (click)="press()"
      (keydown.escape)="isOpen.set(false)"
    >
      <core-icon [name]="icon()" />
    </button>
    @if (isOpen()) {
      <span class="bubble" aria-hidden="true">{{ said }}</span>
    }
  `,
  styles: `
    .btn {
      color: var(--color-brand);
    }

    .bubble {
      position: absolute;
      right: 0;
      bottom: 100%;
      left: 0;
      z-index: var(--layer-dock);
      width: fit-content;
      max-width: 24rem;
      padding: var(--space-3) var(--space-4);
      border-radius: var(--radius-md);
      background: var(--color-ink);
      color: var(--color-surface);
      font: 400 var(--text-sm) / 1.4 var(--font-body);
      letter-spacing: normal;
    }
  `,
})
export class InfoComponent {
  private readonly size = inject(ResponsiveService).size;

  /**
   * The host directive takes the key through its input, renamed to `text` for callers, and this
   * class reads it back from there.
   */
  protected readonly text = inject(KeyValueEditorDirective).key;
  readonly icon = input<IconName>('circle-info');

  protected readonly isOpen = signal(false);

  /**
   * Does nothing below `xl`. A tap can bring focus before its click, so opening here as well would
   * let `press` close the bubble at once.
   */
  protected point(isThere: boolean): void {
    if (this.size() === 'xl') this.isOpen.set(isThere);
  }

  /**
   * Ignored on `xl`, where the pointer or focus has already opened the bubble and a toggle would
   * shut it. Elsewhere the first press opens and the second closes.
   */
  protected press(): void {
    if (this.size() !== 'xl') this.isOpen.update((isOpen) => !isOpen);
  }
}
