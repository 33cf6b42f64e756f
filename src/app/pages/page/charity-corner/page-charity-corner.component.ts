/*
 * Joins the fixed list of charities with the addresses from the environment and picks the logo and
 * link for the current language. The cards are recomputed when the language changes, while the
 * visit is tracked once, at creation.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { SendTrack } from '@core/events/tracking.actions';
import { TrackingDirective } from '@core/consent/tracking.directive';
import { TrackingTags } from '@core/events/tracking.model';
import { TextDirective } from '@core/editors/text.directive';
import { selectSelectedLang } from '@core/languages/lang.selectors';
import { ENVIRONMENT } from '@core/programme/environment';
import { BreadcrumbComponent } from '../../../layout/breadcrumb/breadcrumb.component';
import { NavigationBackComponent } from '../../../shared/navigation-back/navigation-back.component';
import { charities } from './charities';

/** The charities that the programme supports, with links to their sites. */
@Component({
  selector: 'app-page-charity-corner',
  imports: [
    BreadcrumbComponent,
    NavigationBackComponent,
    TextDirective,
    TrackingDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './page-charity-corner.component.html',
  styleUrl: './page-charity-corner.component.scss',
})
export class PageCharityCornerComponent {
  private readonly store = inject(Store);
  /**
   * Keyed by charity name, with an address per language.
   */
  private readonly sites = inject(ENVIRONMENT).charitySites;
  private readonly lang = this.store.selectSignal(selectSelectedLang);

  protected readonly tags = TrackingTags;
  /**
   * Logo and link fall back to French separately: in Dutch, a charity with a Dutch site but no
   * Dutch logo gets the French logo and the Dutch link. No selected language counts as French.
   */
  protected readonly partnersCards = computed(() => {
    const isDutch = this.lang()?.code === 'nl';
    return charities.map(({ name, logo, description }) => {
      // A charity without configured sites gives an empty object, so its card stays in the list
      // with an undefined link instead of throwing.
      const { fr, nl } = this.sites[name] ?? {};
      return {
        name,
        description,
        logo: (isDutch && logo.nl) || logo.fr,
        href: (isDutch && nl) || fr,
      };
    });
  });

  constructor() {
    this.store.dispatch(SendTrack({ tagId: TrackingTags.Nav_12, kValue: 'charity-corner' }));
  }
}
