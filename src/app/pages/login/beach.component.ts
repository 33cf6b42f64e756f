/*
 * Draws a fixed SVG picture from its own template, without state or inputs.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'app-beach',
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './beach.component.svg',
  styleUrl: './beach.component.scss',
})
export class BeachComponent {}
