/*
 * Shows the contact form with the inherited logic and prepares the list of reasons for its select.
 * Missing labels become empty texts before sorting, so the comparison never meets null. `map`
 * builds a new array, which matters because `sort` works in place and would otherwise reorder the
 * inherited list.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultGprdTextInfoComponent } from '@core/consent/gprd-text-info.component';
import { DefaultContactFormComponent } from '@core/content/contact-form.component';
import { KeyValueEditorDirective } from '@core/editors/key-value-editor.directive';
import { TextDirective } from '@core/editors/text.directive';
import { FormErrorComponent } from '@core/forms/form-error.component';
import { OInputComponent } from '@core/forms/o-input.component';
import { SubmitDirective } from '@core/forms/submit.directive';
import { NativeShellService } from '@core/native/native-shell.service';
import { IconComponent } from '@core/screens/icon.component';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';

/**
 * The reasons are compared in two steps. An empty label counts 1 and a filled one 0, so "Prix"
 * against "" gives 0 - 1 = -1 and "Prix" goes first. Only a difference of 0 passes on to the
 * comparison of lower-case texts.
 */
@Component({
  selector: 'app-contact-form',
  imports: [
    DefaultGprdTextInfoComponent,
    FormErrorComponent,
    IconComponent,
    KeyValueEditorDirective,
    OInputComponent,
    ReactiveFormsModule,
    PageLinkDirective,
    SubmitDirective,
    TakesFocusDirective,
    TextDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './contact-form.component.html',
  styleUrl: './contact-form.component.scss',
})
export class ContactFormComponent extends DefaultContactFormComponent {
  /**
   * Read once at creation, as a plain boolean.
   */
  protected readonly isNativeApp = inject(NativeShellService).isNativeApp();

  /** Sorted by label, with empty labels last */
  protected readonly reasons = computed(() =>
    this.suggestionProgramReasons()
      .map(({ id, suggestion_reason }) => ({ id, label: suggestion_reason?.label ?? '' }))
      .sort(
        (one, other) =>
          Number(!one.label) - Number(!other.label) ||
          one.label.toLowerCase().localeCompare(other.label.toLowerCase()),
      ),
  );
}
