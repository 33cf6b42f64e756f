/*
 * Opens the teaser dialog on a click on the marked element, if the store says that the user is a
 * teaser member. For others the click does nothing here.
 */
import { Directive, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectUserTeaser } from '../user.selectors';
import { TemplateService } from '../../screens/template.service';

/** For elements that teaser members cannot use: opens the sign-in dialog. */
@Directive({
  selector: '[coreTeaserConnection]',
  host: { '(click)': 'openModal()' },
})
export class TeaserConnectionDirective {
  private readonly registry = inject(TemplateService);
  private readonly isTeaser = inject(Store).selectSignal(selectUserTeaser);

  openModal(): void {
    if (this.isTeaser()) this.registry.openModal('teaserModal', { panelClass: 'teaser_modal' });
  }
}
