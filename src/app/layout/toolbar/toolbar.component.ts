import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { DefaultToolbarTopComponent } from '@core/header/toolbar.component';
import { ToolbarFirstRowComponent } from './first-row/first-row.component';
import { ToolbarSecondRowComponent } from './second-row/second-row.component';

/** The header of every page. The members' part is lazy-loaded. */
@Component({
  selector: 'app-toolbar',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [PageLinkDirective, ToolbarFirstRowComponent, ToolbarSecondRowComponent],
  templateUrl: './toolbar.component.html',
  styleUrl: './toolbar.component.scss',
})
export class ToolbarComponent extends DefaultToolbarTopComponent {}
