/*
 * Shows the teaser in a dialog that can include the login form and the logo. Behaviour comes
 * entirely from the inherited class; this one adds a template, styles and the parts they use.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogClose, MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultTeaserModalComponent } from '@core/session/teaser/teaser-modal.component';
import { IconComponent } from '@core/screens/icon.component';
import { ModuleValuePipe } from '@core/screens/view-rules/module-rules';
import { FormLoginComponent } from '../form-login/form-login.component';
import { LogoComponent } from '../logo/logo.component';

/**
 * The template can use only what is listed in `imports`, so a new element or pipe there needs an
 * entry here too.
 */
@Component({
  selector: 'app-teaser-modal',
  imports: [
    AsyncPipe,
    FormLoginComponent,
    IconComponent,
    LogoComponent,
    MatDialogClose,
    MatDialogTitle,
    ModuleValuePipe,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './teaser-modal.component.html',
  styleUrl: './teaser-modal.component.scss',
})
export class TeaserModalComponent extends DefaultTeaserModalComponent {}
