import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultBreadcrumbComponent } from '@core/shell/breadcrumb.component';

@Component({
  selector: 'app-breadcrumb',
  imports: [PageLinkDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './breadcrumb.component.html',
  styleUrl: './breadcrumb.component.scss',
})
export class BreadcrumbComponent extends DefaultBreadcrumbComponent {}
