import { ChangeDetectionStrategy, Component } from '@angular/core';

/** A town by the water, in the colours of the brand. */
@Component({
  selector: 'app-town',
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './town.component.svg',
  styleUrl: './town.component.scss',
})
export class TownComponent {}
