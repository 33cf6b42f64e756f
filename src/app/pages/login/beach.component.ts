import { ChangeDetectionStrategy, Component } from '@angular/core';

/** An evening at the seaside, in the colours of the brand. */
@Component({
  selector: 'app-beach',
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './beach.component.svg',
  styleUrl: './beach.component.scss',
})
export class BeachComponent {}
