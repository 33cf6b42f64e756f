import {
  CdkConnectedOverlay,
  CdkOverlayOrigin,
  type ConnectedPosition,
} from '@angular/cdk/overlay';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  input,
  linkedSignal,
  output,
} from '@angular/core';

let bubbles = 0;

/** A button with a tooltip that opens on hover or on tap. */
@Component({
  selector: 'app-info-bubble',
  imports: [CdkConnectedOverlay, CdkOverlayOrigin],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './info-bubble.component.html',
  styleUrl: './info-bubble.component.scss',
})
export class InfoBubbleComponent {
  /** Markup */
  readonly text = input.required<string>();
  readonly name = input.required<string>();
  /** Id of the element that the tooltip explains */
  readonly explains = input.required<string>();
  /** Opens on tap instead of on hover. */
  readonly byTap = input(false, { transform: booleanAttribute });
  /** Emits before the tooltip opens or closes. */
  readonly tapped = output();

  /** Closes when `byTap` changes. */
  protected readonly isOpen = linkedSignal({ source: this.byTap, computation: () => false });
  protected readonly id = `info-bubble-${++bubbles}`;
  protected readonly places: ConnectedPosition[] = [
    { originX: 'center', originY: 'top', overlayX: 'center', overlayY: 'bottom' },
    { originX: 'center', originY: 'bottom', overlayX: 'center', overlayY: 'top' },
  ];

  hide(): void {
    this.isOpen.set(false);
  }

  protected point(isOver: boolean): void {
    if (!this.byTap()) this.isOpen.set(isOver);
  }

  protected tap(): void {
    if (!this.byTap()) return;
    const wasOpen = this.isOpen();
    this.tapped.emit();
    this.isOpen.set(!wasOpen);
  }
}
