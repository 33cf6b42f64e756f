/*
 * Links the inherited unsubscribe logic to this client's template and styles. The class body is
 * empty, so the form and its submission are handled by the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { DefaultUnsubscribeComponent } from '@core/account/unsubscribe.component';
import { TextDirective } from '@core/editors/text.directive';
import { OInputComponent } from '@core/forms/o-input.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';

/**
 * Unlike the register pages, this one does not import the account page frame, so its template has
 * to bring its own layout.
 */
@Component({
  selector: 'app-unsubscribe',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    OInputComponent,
    ReactiveFormsModule,
    PageLinkDirective,
    SubmitDirective,
    TakesFocusDirective,
    TextDirective,
  ],
  templateUrl: './unsubscribe.component.html',
  styleUrl: './unsubscribe.component.scss',
})
export class UnsubscribeComponent extends DefaultUnsubscribeComponent {}
