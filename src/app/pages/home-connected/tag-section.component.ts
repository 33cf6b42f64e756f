/*
 * Turns the inherited tags into links to the partner catalogue, and leaves out the title too when
 * there are none.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultTagSectionComponent } from '@core/partners/blocks/tag-section.component';
import { RemoveFirstPTagPipe } from '@core/texts/text.pipes';

/**
 * A tag with id 7 leads to /partner-catalog with tags=7, page=1 and source=home-connected. Rows
 * are tracked by position, so a reordered list updates the existing links in place instead of
 * moving them.
 */
@Component({
  selector: 'app-tag-section',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [RemoveFirstPTagPipe, PageLinkDirective, TextDirective],
  template: `
    @if (tags().length) {
      <h2 coreText="ZELBO.home-connected.tag_section.title"></h2>
      <div class="tags">
        @for (tag of tags(); track $index) {
          <a
            routerLink="/partner-catalog"
            [queryParams]="{ tags: tag.id, page: 1, source: 'home-connected' }"
          >
            <img loading="lazy" alt="" width="24" height="24" [src]="tag.logo_url" />
            {{ tag.title | removeFirstPTag }}
          </a>
        }
      </div>
    }
  `,
  styleUrl: './tag-section.component.scss',
})
export class TagSectionComponent extends DefaultTagSectionComponent {}
