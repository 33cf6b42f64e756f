/*
 * Gives the inherited wish form its markup, with a store locator among its parts, and decides
 * whether photos can be taken.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultMakeAWishComponent } from '@core/account/make-a-wish.component';
import { TextDirective } from '@core/editors/text.directive';
import { FormErrorComponent } from '@core/forms/form-error.component';
import { OInputComponent } from '@core/forms/o-input.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { NativeShellService } from '@core/native/native-shell.service';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';
import { MakeAWishStoreLocatorComponent } from '../../shared/account/make-a-wish-store-locator/make-a-wish-store-locator.component';

@Component({
  selector: 'app-make-a-wish',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    FormErrorComponent,
    MakeAWishStoreLocatorComponent,
    OInputComponent,
    ReactiveFormsModule,
    PageLinkDirective,
    SubmitDirective,
    TakesFocusDirective,
    TextDirective,
    TranslatePipe,
  ],
  templateUrl: './make-a-wish.component.html',
  styleUrl: './make-a-wish.component.scss',
})
export class MakeAWishComponent extends DefaultMakeAWishComponent {
  /**
   * Needs both the inherited flag and the native app: in a browser the result is false even if the
   * flag is set. Base class fields are initialised before these, so the flag can be read here. It
   * is worked out once, at creation, and does not follow later changes.
   */
  protected readonly takesPhotos = this.hasCameraAndGPS && inject(NativeShellService).isNativeApp();
}
