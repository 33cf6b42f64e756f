import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TownComponent } from '../../pages/language-selection/town.component';

/**
 * The page of a form by which somebody comes in: one card in front of the town, or two side by side.
 *
 *     <app-account-page><section class="card">…</section></app-account-page>
 */
@Component({
  selector: 'app-account-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TownComponent],
  template: '<app-town /><div class="cards"><ng-content /></div>',
  styleUrl: './account-page.component.scss',
})
export class AccountPageComponent {}
