/*
 * Shows the access plan of a place in a dialog with a close button. It first tries `planUrl` as an
 * image. If that fails to load, the `error` handler sets `isPicture` to false, and a link to the
 * same address takes its place. The address and the closing come from the base class.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultPlaceAccessPlanComponent } from '@core/places/ticket-shop/place-access-plan.component';
import { IconComponent } from '@core/screens/icon.component';

/**
 * The template never sets `isPicture` back to true, so a failed image is not tried again while the
 * dialog is open. Where `replaceMissingPictures` is installed, its capturing listener swaps in the
 * drawing first, but the `error` handler here still runs and removes the image.
 */
@Component({
  selector: 'app-place-access-plan',
  imports: [IconComponent, MatDialogTitle, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="head">
      <h2 mat-dialog-title>{{ 'ZELBO.product.dynamic_price.map' | translate }}</h2>
      <button
        type="button"
        class="btn btn-icon"
        [attr.aria-label]="'ZELBO.close' | translate"
        (click)="onCloseClicked()"
      >
        <core-icon name="xmark" />
      </button>
    </div>
    @if (isPicture()) {
      <img
        [src]="planUrl"
        [alt]="'ZELBO.product.dynamic_price.map' | translate"
        (error)="isPicture.set(false)"
      />
    } @else {
      <p>
        <a class="btn btn-primary" target="_blank" rel="noopener" [href]="planUrl">
          <core-icon name="map" />
          {{ 'ZELBO.product.dynamic_price.map' | translate }}
        </a>
      </p>
    }
  `,
  styles: `
    .head {
      display: flex;
      align-items: center;
      justify-content: space-between;
      padding: var(--space-3) var(--space-3) var(--space-3) var(--space-5);
    }

    h2 {
      margin: 0;
    }

    img {
      display: block;
      width: 44rem;
    }

    p {
      margin: 0;
      padding: 0 var(--space-5) var(--space-5);
    }
  `,
})
export class PlaceAccessPlanComponent extends DefaultPlaceAccessPlanComponent {
  /** Some places have a document or web page instead of a picture. It opens in a new tab. */
  protected readonly isPicture = signal(true);
}
