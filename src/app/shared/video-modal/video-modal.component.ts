/*
 * Gives the inherited video dialog its template and styles, and adds no behaviour of its own.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogClose, MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultVideoModalComponent } from '@core/consent/video-modal.component';
import { IconComponent } from '@core/screens/icon.component';
import { SanitizeResourceUrlPipe } from '@core/texts/trusted.pipes';

/**
 * Because the change detection is OnPush, the view is refreshed by signals, inputs, events or the
 * async pipe, not by plain field changes.
 */
@Component({
  selector: 'app-video-modal',
  imports: [IconComponent, MatDialogClose, MatDialogTitle, SanitizeResourceUrlPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './video-modal.component.html',
  styleUrl: './video-modal.component.scss',
})
export class VideoModalComponent extends DefaultVideoModalComponent {}
