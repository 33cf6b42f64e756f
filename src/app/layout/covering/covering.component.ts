/*
 * Gives the inherited covering this site's template and styles, with the link directive and
 * translations for use in it; the empty class adds no behaviour.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultCoveringComponent } from '@core/shell/covering.component';
import { LinkDirective } from '@core/screens/links/link.directive';

@Component({
  selector: 'app-covering',
  imports: [LinkDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './covering.component.html',
  styleUrl: './covering.component.scss',
})
export class CoveringComponent extends DefaultCoveringComponent {}
