import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { switchMap } from 'rxjs';
import { selectSelectedLang } from '../languages/lang.selectors';
import { LogoService } from './logo.service';

/** The programme's logo. Each language may have its own programme. */
@Component({
  selector: 'core-logo',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultLogoComponent {
  private readonly logo = inject(LogoService);

  /** Position of the logo, for views with several variants. */
  readonly type = input<string>();

  protected readonly logoConfig = toSignal(
    inject(Store)
      .select(selectSelectedLang)
      .pipe(switchMap(() => this.logo.getLogo())),
  );
}
