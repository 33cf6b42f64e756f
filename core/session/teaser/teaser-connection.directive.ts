import { Directive, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { selectUserTeaser } from '../user.selectors';
import { TemplateService } from '../../screens/template.service';

/** On anything clickable that leads to what teaser members cannot use yet. */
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
