/*
 * Renders the broker details dialog, with its data and logic inherited from
 * DefaultInfoCourtierModalComponent.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { MatDialogTitle } from '@angular/material/dialog';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultInfoCourtierModalComponent } from '@core/header/info-courtier-modal.component';
import { IconComponent } from '@core/screens/icon.component';
import { LinkDirective } from '@core/screens/links/link.directive';

/**
 * The neighbouring spec reads the first anchor in this template, so another link placed before the
 * website would break it.
 */
@Component({
  selector: 'app-info-courtier-modal',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, LinkDirective, MatDialogTitle, TranslatePipe],
  templateUrl: './info-courtier-modal.component.html',
  styleUrl: './info-courtier-modal.component.scss',
})
export class InfoCourtierModalComponent extends DefaultInfoCourtierModalComponent {}
