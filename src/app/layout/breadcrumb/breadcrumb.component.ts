/*
 * Renders the core's breadcrumb with the template and styles of this site. The class adds no
 * logic, so whatever the template reads comes from the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { LinkDirective } from '@core/screens/links/link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultBreadcrumbComponent } from '@core/shell/breadcrumb.component';

@Component({
  selector: 'app-breadcrumb',
  imports: [LinkDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './breadcrumb.component.html',
  styleUrl: './breadcrumb.component.scss',
})
export class BreadcrumbComponent extends DefaultBreadcrumbComponent {}
