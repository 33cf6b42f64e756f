/*
 * Shows the closing card of the registration, with a gift icon, a title, a subtitle and one
 * button. A click on the button calls an inherited method, which decides where the member goes
 * next.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultRegisterConfirmationComponent } from '@core/registration/register-confirmation.component';
import { IconComponent } from '@core/screens/icon.component';
import { AccountPageComponent } from '../../shared/account-page/account-page.component';

/**
 * The click handler is not declared in this class, so it has to exist in the base class as a
 * public or protected member. Renaming it there means changing this template too.
 */
@Component({
  selector: 'app-register-confirmation',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [AccountPageComponent, IconComponent, TextDirective],
  template: `
    <app-account-page>
      <section class="card">
        <core-icon name="gift" />
        <h1 coreText="ZELBO.register.step5.register_step5_title"></h1>
        <p coreText="ZELBO.register.step5.register_step5_subtitle"></p>
        <button
          type="button"
          class="btn btn-accent btn-block"
          coreText="ZELBO.register.step5.register_step5_cta"
          (click)="navigateToHomeAndDisplaySurveys()"
        ></button>
      </section>
    </app-account-page>
  `,
  styleUrl: './outcome.scss',
})
export class RegisterConfirmationComponent extends DefaultRegisterConfirmationComponent {}
