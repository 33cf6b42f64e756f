/*
 * Draws a fixed SVG picture, used as the component's template and styled by its own sheet.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-town',
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './town.component.svg',
  styleUrl: './town.component.scss',
})
export class TownComponent {}
