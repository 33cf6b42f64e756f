import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { Store } from '@ngrx/store';
import { finalize } from 'rxjs';
import { answerOf, UNKNOWN_FAILURE } from '../../api/api-answer';
import { FailureText } from '../../api/failure-text';
import { SendTrack } from '../../events/tracking.actions';
import { TrackingTags } from '../../events/tracking.model';
import { duringSession } from '../../session/during-session';
import { selectPreview } from '../../session/user.selectors';
import { FavoriteService, type MarkedPartner } from './favorite.service';

/** In milliseconds */
const MESSAGE_TIME = 5000;
/** Time after a change in which a press belongs to a double tap, in milliseconds */
const DOUBLE_TAP = 500;

/** Adds a partner to the favourites, or removes it. */
@Component({
  selector: 'core-partner-favorite-toggle',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPartnerFavoriteToggleComponent {
  private readonly failureText = inject(FailureText);
  private readonly favorites = inject(FavoriteService);
  private readonly store = inject(Store);
  private readonly preview = this.store.selectSignal(selectPreview);

  readonly partner = input<MarkedPartner | null>();

  protected readonly isSubmitting = linkedSignal({
    source: this.partner,
    computation: () => false,
  });
  /** A translation key, or a text of the API */
  protected readonly errorMessage = linkedSignal<unknown, string | null>({
    source: this.partner,
    computation: () => null,
  });

  protected readonly isFavorite = computed(() => {
    const partner = this.partner();
    return !!partner && this.favorites.isFavorite(partner);
  });

  /** Time of the last change. Later presses take it back. */
  private changedAt = -DOUBLE_TAP;

  constructor() {
    effect((onCleanup) => {
      if (!this.errorMessage()) return;
      const timer = setTimeout(() => this.errorMessage.set(null), MESSAGE_TIME);
      onCleanup(() => clearTimeout(timer));
    });
  }

  protected toggleFavorite(action: 'add' | 'remove'): void {
    const partner = this.partner();
    if (!partner || this.preview() || this.isSubmitting() || this.errorMessage()) return;
    if (performance.now() - this.changedAt < DOUBLE_TAP) return;
    this.isSubmitting.set(true);
    if (action === 'add') {
      const value = { Content_PartnerID: partner.id };
      this.store.dispatch(SendTrack({ tagId: TrackingTags.Nav_13, kValue: partner.id, value }));
    }
    // The input may have changed when the response arrives.
    const isStill = () => this.partner() === partner;
    this.favorites
      .toggleFavorite(action, partner.slug)
      .pipe(
        duringSession(this.store),
        finalize(() => {
          if (isStill()) this.isSubmitting.set(false);
        }),
      )
      .subscribe({
        next: () => {
          this.changedAt = performance.now();
          this.favorites.keep(partner, action === 'add');
        },
        error: (failure: unknown) => {
          if (isStill()) this.handleError(failure);
        },
      });
  }

  protected handleError(failure: unknown): void {
    // These requests send the code of a refusal as its message.
    const message = answerOf(failure)?.message;
    const reason = this.failureText.reason({ message, message_code: message });
    this.errorMessage.set(reason ?? UNKNOWN_FAILURE);
  }
}
