import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { StickyBarDirective } from '@core/screens/sticky-bar.directive';

/**
 * Layout of product, cart and checkout pages. On wide screens, summary, total and action are in a sticky
 * column. On narrow screens, total and action are in a bar at the bottom, and the summary follows the
 * content. `more` comes last on narrow screens, and below the content on wide ones.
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
  imports: [StickyBarDirective],
  host: { '[class]': 'besideFrom()' },
  template: `
    <div class="main"><ng-content /></div>
    <div class="side" coreStickyBar="right">
      <div class="summary"><ng-content select="[summary]" /></div>
      <div class="bar" coreStickyBar="bottom">
        <div class="total"><ng-content select="[total]" /></div>
        <ng-content select="[action]" />
      </div>
    </div>
    <div class="more"><ng-content select="[more]" /></div>
  `,
  styleUrl: './summary-layout.component.scss',
})
export class SummaryLayoutComponent {
  /** The width from which the summary has its own column */
  readonly besideFrom = input<'tablet' | 'laptop'>('laptop');
}
