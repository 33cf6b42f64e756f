/*
 * Shows the shops a member has wished for, with name, address and, where there is one, a text for
 * the wish's state. The inherited `answer` tells whether loading failed and can reload, while
 * `wishList()` holds the rows. The store locator stands outside the state branches, so it is
 * rendered even when the list failed or is empty.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultAccountWishListComponent } from '@core/account/account-wish-list.component';
import { TextDirective } from '@core/editors/text.directive';
import { AccountAreaComponent } from '../../../shared/account/area/account-area.component';
import { MakeAWishStoreLocatorComponent } from '../../../shared/account/make-a-wish-store-locator/make-a-wish-store-locator.component';
import { LinesComponent } from '../../../shared/line/lines.component';
import { EmptyComponent } from '../../../shared/states/empty.component';
import { FailedComponent } from '../../../shared/states/failed.component';

/**
 * An undefined list means still waiting: it passes the empty test, asks `app-lines` for 3 waiting
 * lines and loops over nothing. Once a filled list arrives, `waiting` becomes 0. Rows are tracked
 * by position, so two equal wishes cause no key clash. `wish.state` also ends up in a class name,
 * which the stylesheet has to match.
 */
@Component({
  selector: 'app-account-wish-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountAreaComponent,
    EmptyComponent,
    FailedComponent,
    LinesComponent,
    MakeAWishStoreLocatorComponent,
    TextDirective,
  ],
  template: `
    <app-account-area heading="ZELBO.account.recommendations">
      @let wishes = wishList();
      @if (answer.state() === 'failed') {
        <app-failed (retry)="answer.reload()" />
      } @else if (wishes?.length === 0) {
        <app-empty heading="ZELBO.make_a_wish.account.no_wish" />
      } @else {
        <app-lines [waiting]="wishes ? 0 : 3">
          @for (wish of wishes; track $index) {
            <div class="wish" role="listitem">
              <strong class="text-uppercase">{{ wish.name }}</strong>
              <span class="address">{{ wish.address }}</span>
              @if (textKeyOf(wish); as key) {
                <span class="state state-{{ wish.state }}" [coreText]="key"></span>
              }
            </div>
          }
        </app-lines>
      }
      <app-make-a-wish-store-locator class="only-wish-on-phones" />
    </app-account-area>
  `,
  styleUrl: './account-wish-list.component.scss',
})
export class AccountWishListComponent extends DefaultAccountWishListComponent {}
