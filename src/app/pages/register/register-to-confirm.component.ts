import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { AccountPageComponent } from '../../shared/account-page/account-page.component';

/** Shown after a registration without a card: the e-mail address must be confirmed. */
@Component({
  selector: 'app-register-to-confirm',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountPageComponent, IconComponent, PageLinkDirective, TextDirective],
  template: `
    <app-account-page>
      <section class="card">
        <core-icon name="envelope" />
        <h1 coreText="ZELBO.register.to_confirm.title"></h1>
        <p coreText="ZELBO.register.to_confirm.text"></p>
        <a
          class="btn btn-outline btn-block"
          routerLink="/"
          coreText="ZELBO.register.to_confirm.home"
        ></a>
      </section>
    </app-account-page>
  `,
  styleUrl: './outcome.scss',
})
export class RegisterToConfirmComponent {}
