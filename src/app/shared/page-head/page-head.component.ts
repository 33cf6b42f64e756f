import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The band that a page to read begins with: its content is the page's title. */
@Component({
  selector: 'app-page-head',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<ng-content />',
  styles: `
    @use 'widths';

    :host {
      display: grid;
      align-items: end;
      min-height: clamp(9rem, 24vw, 15rem);
      padding-block: var(--space-4) var(--space-6);
      background:
        url('/assets/img/petals.svg') calc(50% + min(50vw, 26rem)) 30% / clamp(9rem, 26vw, 20rem)
          no-repeat,
        linear-gradient(100deg, var(--color-brand-soft), var(--color-sun-soft));
    }

    /* Members see the breadcrumb above it. */
    @media (width >= widths.$tablet) {
      :host-context(app-breadcrumb ~ main) {
        margin-top: var(--space-4);
      }
    }
  `,
})
export class PageHeadComponent {}
