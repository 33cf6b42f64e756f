import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { switchMap } from 'rxjs';
import { selectSelectedLang } from '../languages/lang.selectors';
import { LogoService } from './logo.service';

/** The programme's logo, in the language of the page: each language may have a programme of its own. */
@Component({
  selector: 'core-logo',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultLogoComponent {
  private readonly logo = inject(LogoService);

  /** Where the logo stands, for views that draw it in more than one way. */
  readonly type = input<string>();

  protected readonly logoConfig = toSignal(
    inject(Store)
      .select(selectSelectedLang)
      .pipe(switchMap(() => this.logo.getLogo())),
  );
}
