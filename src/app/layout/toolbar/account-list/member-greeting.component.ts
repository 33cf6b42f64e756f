/*
 * Prints the member's name, preceded by the civility when there is one. The inherited civility is
 * a translation key, so it goes through the pipe, while the name is printed as it is.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultMemberGreetingComponent } from '@core/header/member-greeting.component';

@Component({
  selector: 'app-member-greeting',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `
    @if (civility(); as civility) {
      {{ civility | translate }}
    }
    {{ name() }}
  `,
  styles: `
    :host {
      display: block;
      font-weight: 700;
    }
  `,
})
export class MemberGreetingComponent extends DefaultMemberGreetingComponent {}
