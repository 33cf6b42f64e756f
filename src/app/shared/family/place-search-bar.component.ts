/*
 * Adds unique element ids for the suggestions to the inherited search bar.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@core/screens/icon.component';
import { DefaultPlaceSearchBarComponent } from '@core/shop/place-search-bar.component';

/**
 * Lives in the module, not the instance, so that several bars on one page don't share ids.
 */
let lastBar = 0;

@Component({
  selector: 'app-place-search-bar',
  imports: [IconComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './place-search-bar.component.html',
  styleUrl: './place-search-bar.component.scss',
})
export class PlaceSearchBarComponent extends DefaultPlaceSearchBarComponent {
  /**
   * Counted up before use: the first bar gets `suggestions-1`, the second `suggestions-2`.
   */
  protected readonly listId = `suggestions-${++lastBar}`;

  /**
   * Index 0 in the first bar gives `suggestions-1-0`.
   */
  protected optionId(index: number): string {
    return `${this.listId}-${index}`;
  }
}
