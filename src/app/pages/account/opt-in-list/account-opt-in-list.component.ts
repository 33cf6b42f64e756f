/*
 * Renders the account page on which members manage their opt-ins. The reactive form and its
 * handling are inherited from DefaultAccountOptInListComponent, and the template combines them
 * with the shared consent, failure and page frame components.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { OInputComponent } from '@core/forms/o-input.component';
import { DefaultAccountOptInListComponent } from '@core/opt-ins/account-opt-in-list.component';
import { IfModulesEnabledDirective } from '@core/screens/view-rules/module-rules';
import { AccountAreaComponent } from '../../../shared/account/area/account-area.component';
import { ConsentComponent } from '../../../shared/account/consent/consent.component';
import { MakeAWishStoreLocatorComponent } from '../../../shared/account/make-a-wish-store-locator/make-a-wish-store-locator.component';
import { FailedComponent } from '../../../shared/states/failed.component';

/**
 * The selector is written app-optin-list, unlike the class and folder names, so a search for one
 * spelling misses the other. Control names used in the template must match those of the inherited
 * form, or Angular raises an error when it renders.
 */
@Component({
  selector: 'app-optin-list',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AccountAreaComponent,
    ConsentComponent,
    FailedComponent,
    IfModulesEnabledDirective,
    MakeAWishStoreLocatorComponent,
    OInputComponent,
    ReactiveFormsModule,
    PageLinkDirective,
    TextDirective,
  ],
  templateUrl: './account-opt-in-list.component.html',
  styleUrl: './account-opt-in-list.component.scss',
})
export class AccountOptInListComponent extends DefaultAccountOptInListComponent {}
