/*
 * Gives the event dialog its own template and styles, while all behaviour is inherited from
 * `DefaultEventComponent`; the class body is empty, so logic changes belong in the base class and
 * a change here touches only the presentation.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogClose, MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultEventComponent } from '@core/shell/start-dialogs/event.component';
import { IconComponent } from '@core/screens/icon.component';
import { LinkDirective } from '@core/screens/links/link.directive';

@Component({
  selector: 'app-event',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LinkDirective, MatDialogClose, MatDialogTitle, TranslatePipe],
  templateUrl: './event.component.html',
  styleUrl: './event.component.scss',
})
export class EventComponent extends DefaultEventComponent {}
