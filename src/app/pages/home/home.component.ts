/*
 * Supplies the markup of the logged-out home and turns the inherited error code into the key of a
 * text. Both codes about an invalid state share one text.
 */
import { AsyncPipe, NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { DefaultHomeComponent } from '@core/content/home.component';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { LinkDirective } from '@core/screens/links/link.directive';
import { ModuleValuePipe } from '@core/screens/view-rules/module-rules';

/** Texts for the error codes that the identity provider sends back. */
const FAILURES = new Map([
  ['not-authorized', 'ZELBO.home.sso.error.not-authorized'],
  ['invalid-other-state', 'ZELBO.home.sso.error.invalid-state'],
  ['invalid-external-state', 'ZELBO.home.sso.error.invalid-state'],
]);

@Component({
  selector: 'app-home-logged-out',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AsyncPipe,
    IconComponent,
    LinkDirective,
    ModuleValuePipe,
    NgTemplateOutlet,
    PageLinkDirective,
    TextDirective,
  ],
  templateUrl: './home.component.html',
  styleUrl: './home.component.scss',
})
export class HomeComponent extends DefaultHomeComponent {
  /**
   * Null means that there is no error, and stays null. A code missing from the map still gives a
   * message: 'not-authorized' finds its own key, while 'other' falls back to the general
   * authorization key. Being computed, it follows the inherited error signal.
   */
  protected readonly failure = computed(() => {
    const code = this.error();
    return code === null ? null : (FAILURES.get(code) ?? 'ZELBO.home.sso.error.authorization');
  });
}
