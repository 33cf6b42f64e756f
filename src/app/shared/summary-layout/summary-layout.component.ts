import { ChangeDetectionStrategy, Component } from '@angular/core';

/**
 * The page of something to buy: product, cart, checkout. On wide screens the summary stays in view at
 * the side, with the total and the main action below it; on phones these two stand in a bar at the
 * bottom of the window, and the summary follows the rest.
 *
 *     <app-summary-layout>
 *       <app-lines>…</app-lines>
 *       <div summary>…</div>
 *       <ng-container total>Total <app-price [cents]="…" /></ng-container>
 *       <button action class="btn btn-accent">…</button>
 *     </app-summary-layout>
 */
@Component({
  selector: 'app-summary-layout',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="main"><ng-content /></div>
    <div class="side">
      <div class="summary"><ng-content select="[summary]" /></div>
      <div class="bar">
        <div class="total"><ng-content select="[total]" /></div>
        <ng-content select="[action]" />
      </div>
    </div>
  `,
  styleUrl: './summary-layout.component.scss',
})
export class SummaryLayoutComponent {}
