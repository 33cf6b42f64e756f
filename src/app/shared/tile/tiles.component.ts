import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/**
 * A grid of tiles in two, three or four columns, with placeholders while they load:
 * `<app-tiles [waiting]="isLoading() ? 8 : 0">`
 */
@Component({
  selector: 'app-tiles',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'list', '[attr.aria-busy]': 'waiting() > 0' },
  template: `
    <ng-content />
    @for (place of places(); track $index) {
      <div class="place" aria-hidden="true">
        <div class="skeleton picture"></div>
        <div class="skeleton line"></div>
        <div class="skeleton line"></div>
        <div class="skeleton line short"></div>
      </div>
    }
  `,
  styleUrl: './tiles.component.scss',
})
export class TilesComponent {
  readonly waiting = input(0);

  protected readonly places = computed(() => Array.from({ length: this.waiting() }));
}
