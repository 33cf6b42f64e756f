import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * The page of something to buy: product, cart, checkout. On wide screens the summary stays in view at
 * the side, with the total and the main action below it; on phones these two stand in a bar at the
 * bottom of the window, and the summary follows the rest. What is marked `more` comes after the summary
 * on phones, and below the rest elsewhere.
 *
 *     <app-summary-layout>
 *       <app-lines>…</app-lines>
 *       <div summary>…</div>
 *       <ng-container total>Total <app-price [cents]="…" /></ng-container>
 *       <button action class="btn btn-accent">…</button>
 *       <section more>…</section>
 *     </app-summary-layout>
 */
@Component({
  selector: 'app-summary-layout',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class]': 'besideFrom()' },
  template: `
    <div class="main"><ng-content /></div>
    <div class="side">
      <div class="summary"><ng-content select="[summary]" /></div>
      <div class="bar">
        <div class="total"><ng-content select="[total]" /></div>
        <ng-content select="[action]" />
      </div>
    </div>
    <div class="more"><ng-content select="[more]" /></div>
  `,
  styleUrl: './summary-layout.component.scss',
})
export class SummaryLayoutComponent {
  /** The width from which on the summary has room at the side */
  readonly besideFrom = input<'tablet' | 'laptop'>('laptop');
}
