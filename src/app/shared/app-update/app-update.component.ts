import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogClose, MatDialogTitle } from '@angular/material/dialog';
import { LinkDirective } from '@core/screens/links/link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { IconComponent } from '@core/screens/icon.component';
import { DefaultAppUpdateComponent } from '@core/shell/app-update/app-update.component';

@Component({
  selector: 'app-app-update',
  imports: [IconComponent, LinkDirective, MatDialogClose, MatDialogTitle, TextDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './app-update.component.html',
  styleUrl: './app-update.component.scss',
})
export class AppUpdateComponent extends DefaultAppUpdateComponent {}
