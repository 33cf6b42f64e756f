/*
 * Shows a waiting message with an envelope icon. The template binds nothing from the class, so any
 * work and any move to another page is up to the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultConfirmRegisterComponent } from '@core/registration/confirm-register.component';
import { IconComponent } from '@core/screens/icon.component';
import { AccountPageComponent } from '../../shared/account-page/account-page.component';

/**
 * The status role makes the card a polite live region, which lets screen readers announce it
 * without moving the focus.
 */
@Component({
  selector: 'app-confirm-register',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountPageComponent, IconComponent, TextDirective],
  template: `
    <app-account-page>
      <section class="card" role="status">
        <core-icon name="envelope" />
        <h1 coreText="ZELBO.loading.title"></h1>
        <p coreText="ZELBO.loading.text"></p>
      </section>
    </app-account-page>
  `,
  styleUrl: './outcome.scss',
})
export class ConfirmRegisterComponent extends DefaultConfirmRegisterComponent {}
