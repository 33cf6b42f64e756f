/*
 * Provides the markup and styles of the maintenance page, with its behaviour inherited.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultMaintenanceComponent } from '@core/shell/maintenance.component';

/**
 * Page links and translations are the two helpers that the template can use beyond Angular's
 * built-in syntax.
 */
@Component({
  selector: 'app-maintenance',
  imports: [PageLinkDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './maintenance.component.html',
  styleUrl: './maintenance.component.scss',
})
export class MaintenanceComponent extends DefaultMaintenanceComponent {}
