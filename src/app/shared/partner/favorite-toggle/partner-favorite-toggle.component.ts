/*
 * Draws the favourite switch in the form its flags choose. Whether the partner is a favourite, and
 * how a change is going, comes from the base class; the computed values here turn that into names
 * for the template.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultPartnerFavoriteToggleComponent } from '@core/partners/favourites/partner-favorite-toggle.component';
import { IconComponent } from '@core/screens/icon.component';
import { HeartComponent } from '../../heart/heart.component';

/**
 * A heart without text (`onlyIcon`), a button with both (`iconAndWording`), or with text
 * alone (`displayOnlyWording`).
 */
@Component({
  selector: 'app-partner-favorite-toggle',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [HeartComponent, IconComponent, TextDirective, TranslatePipe],
  templateUrl: './partner-favorite-toggle.component.html',
  styleUrl: './partner-favorite-toggle.component.scss',
})
export class PartnerFavoriteToggleComponent extends DefaultPartnerFavoriteToggleComponent {
  readonly onlyIcon = input(false);
  readonly iconAndWording = input(false);
  readonly displayOnlyWording = input(false);

  /**
   * Names what a press would do, not the present status: a favourite gives "remove", and `wording`
   * then becomes "ZELBO.partner-detail.favorite.remove".
   */
  protected readonly action = computed(() => (this.isFavorite() ? 'remove' : 'add'));
  protected readonly wording = computed(() => `ZELBO.partner-detail.favorite.${this.action()}`);
  /**
   * Submitting is tested first, so a retry shows "busy" even while an earlier error message is
   * still set.
   */
  protected readonly state = computed(() =>
    this.isSubmitting() ? 'busy' : this.errorMessage() ? 'failed' : 'ready',
  );
}
