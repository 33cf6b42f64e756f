/*
 * Lists an account's point movements with the inherited logic and adds two text helpers for the
 * template: one writes a date in the current language, the other gives an amount an explicit sign.
 * Both return plain text and change no state.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultAccountPointHistoricComponent } from '@core/points/account-point-historic.component';
import { DefaultPaginationComponent } from '@core/screens/pagination/pagination.component';
import { formatDays } from '@core/texts/days';
import { AccountAreaComponent } from '../../../shared/account/area/account-area.component';
import { LinesComponent } from '../../../shared/line/lines.component';
import { EmptyComponent } from '../../../shared/states/empty.component';
import { FailedComponent } from '../../../shared/states/failed.component';

@Component({
  selector: 'app-account-point-historic',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountAreaComponent,
    DefaultPaginationComponent,
    EmptyComponent,
    FailedComponent,
    LinesComponent,
    TextDirective,
    TranslatePipe,
  ],
  templateUrl: './account-point-historic.component.html',
  styleUrl: './account-point-historic.component.scss',
})
export class AccountPointHistoricComponent extends DefaultAccountPointHistoricComponent {
  /**
   * Kept as a function and called on each use, so a date follows a language switch.
   */
  private readonly language = inject(TranslateService).currentLang;

  /**
   * Falls back to French while no language is set. The result can be null, which the template has
   * to accept.
   */
  protected day(date: unknown): string | null {
    return formatDays(this.language() ?? 'fr', date);
  }

  /** With a sign: "+35", "−150" */
  protected signed(points: number): string {
    // The sign is written by hand, so `Math.abs` must drop the number's own: -150 gives "−" then
    // "150". Zero counts as positive and gives "+0".
    return `${points < 0 ? '−' : '+'}${Math.abs(points)}`;
  }
}
