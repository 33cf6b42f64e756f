/*
 * Shows a short message in a Material dialog, with a cross and a confirm button that both call the
 * same inherited close method. The text comes from the dialog data.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultStoreLocatorBlockedGeolocationComponent } from '@core/places/store-locator-blocked-geolocation.component';
import { IconComponent } from '@core/screens/icon.component';

/**
 * The pipe binds more loosely than "??", so either the description or its empty fallback is what
 * gets translated, and missing data does not break the template. The title directive also gives
 * the dialog its accessible name, so it stays on the paragraph even though the styles undo its
 * title look.
 */
@Component({
  selector: 'app-store-locator-blocked-geolocation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, MatDialogTitle, TranslatePipe],
  template: `
    <button
      type="button"
      class="btn btn-icon"
      [attr.aria-label]="'ZELBO.close' | translate"
      (click)="close()"
    >
      <core-icon name="xmark" />
    </button>
    <p mat-dialog-title>{{ matDialogData?.desc ?? '' | translate }}</p>
    <button type="button" class="btn btn-primary" (click)="close()">
      {{ 'ZELBO.partner.storelocator.cta.blockedGeolocationConfirm' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      max-width: 26rem;
      padding: var(--space-3) var(--space-3) var(--space-5) var(--space-5);
    }

    .btn-icon {
      justify-self: end;
    }

    p.mat-mdc-dialog-title {
      padding: 0;
      color: inherit;
      font: inherit;
      margin: 0 var(--space-2) var(--space-5) 0;
    }

    p::before {
      display: none;
    }

    .btn-primary {
      justify-self: start;
    }
  `,
})
export class StoreLocatorBlockedGeolocationComponent extends DefaultStoreLocatorBlockedGeolocationComponent {}
