/*
 * Loads the programme's tags into a signal, leaving out those without a title. The list is empty
 * while loading and after a failure, so readers need no check for undefined.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, map, of } from 'rxjs';
import { TagService } from '../tag.service';

/** The programme's tags, as links to the catalogue. */
@Component({
  selector: 'core-tag-section',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultTagSectionComponent {
  protected readonly tags = toSignal(
    inject(TagService)
      .getProgramTags()
      .pipe(
        map((tags) => tags.filter(({ title }) => title)),
        catchError(() => of([])),
      ),
    { initialValue: [] },
  );
}
