/*
 * Renders a content page with a shared head and a back link, on top of inherited behaviour.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultPageComponent } from '@core/content/page.component';
import { IfLoggedOutDirective } from '@core/session/sign-in-rules';
import { NavigationBackComponent } from '../../shared/navigation-back/navigation-back.component';
import { PageHeadComponent } from '../../shared/page-head/page-head.component';

/**
 * IfLoggedOutDirective is a structural helper for the template, which can thus vary with the
 * session without any code in this class.
 */
@Component({
  selector: 'app-page',
  imports: [IfLoggedOutDirective, NavigationBackComponent, PageHeadComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './page.component.html',
  styleUrl: './page.component.scss',
})
export class PageComponent extends DefaultPageComponent {}
