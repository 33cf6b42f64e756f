/*
 * Draws the inherited logo once its configuration is there. The host keeps its 3:1 shape even
 * without an image, and `contain` fits other proportions inside without cropping, aligned left.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultLogoComponent } from '@core/shell/logo.component';

@Component({
  selector: 'app-logo',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (logoConfig(); as logo) {
      <img [src]="logo.src" [alt]="logo.alt" />
    }
  `,
  styles: `
    :host {
      display: block;
      height: var(--logo-height, 3rem);
      aspect-ratio: 3;
    }

    img {
      width: 100%;
      height: 100%;
      object-fit: contain;
      object-position: left center;
    }
  `,
})
export class LogoComponent extends DefaultLogoComponent {}
