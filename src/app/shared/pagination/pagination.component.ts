import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@core/screens/icon.component';

/** The pages of a long list, counted from 1: `<app-pagination [pages]="9" [(page)]="page" />`. */
@Component({
  selector: 'app-pagination',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconComponent, TranslatePipe],
  templateUrl: './pagination.component.html',
  styleUrl: './pagination.component.scss',
})
export class PaginationComponent {
  readonly page = input.required<number>();
  readonly pages = input.required<number>();

  readonly pageChange = output<number>();

  /** The first, the last and those around the current one; `null` stands for what is left out. */
  protected readonly entries = computed(() => {
    const last = this.pages();
    const near = [1, this.page() - 1, this.page(), this.page() + 1, last].filter(
      (page, index, all) => page >= 1 && page <= last && all.indexOf(page) === index,
    );
    return near.flatMap((page, index) => {
      const gap = page - (near[index - 1] ?? 0);
      return gap === 2 ? [page - 1, page] : gap > 2 ? [null, page] : [page];
    });
  });
}
