/*
 * Derives from one offer how a member can use it, and passes the clicks on to `OfferUsesService`.
 * Codes, waiting and unlocking live in that service, so the computed values here follow both the
 * `offer` input and the service's signal.
 */
import { Clipboard } from '@angular/cdk/clipboard';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Store } from '@ngrx/store';
import { AlertService } from '../../screens/alerts/alert.service';
import { selectLoggedIn } from '../../session/user.selectors';
import type { OfferDetail } from '../partner.model';
import { offerAccess } from './offer-access';
import { OfferUsesService } from './offer-uses.service';

/** The controls to use an offer. */
@Component({
  selector: 'core-partner-offer-access',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultPartnerOfferAccessComponent {
  private readonly alerts = inject(AlertService);
  private readonly clipboard = inject(Clipboard);
  private readonly uses = inject(OfferUsesService);

  /** Partners who preview their page have no attestation. */
  protected readonly hasAttestation = inject(Store).selectSignal(selectLoggedIn);

  readonly offer = input.required<OfferDetail>();

  protected readonly access = computed(() => offerAccess(this.offer()));
  /**
   * `of` reads a signal, so this updates when a code arrives. The lookup goes by id and survives a
   * reloaded offer record.
   */
  protected readonly use = computed(() => this.uses.of(this.offer()));
  /** The member has to spend reward points first. */
  protected readonly isLocked = computed(() => {
    // A price of 10 locks the offer until it is marked as open. A price of 0 does not lock it,
    // while an absent price does.
    const { reward_points_access_needed, reward_points_needed } = this.offer();
    return !!reward_points_access_needed && reward_points_needed !== 0 && !this.use().isOpen;
  });

  /**
   * Spreading `false` adds nothing, so the coupon key is absent for other ways.
   */
  protected readonly trackerValue = computed(() => ({
    Content_PartnerID: this.offer().partner_id,
    Content_OfferID: this.offer().id,
    ...(this.access().way === 'document' && { Content_CustomCoupon: true }),
  }));

  protected showGenericCode(code: string): void {
    this.uses.showCode(this.offer(), code);
  }

  protected getCodePromo(): void {
    this.uses.askForCode(this.offer());
  }

  protected downloadCustomCoupon(): void {
    this.uses.download(this.offer());
  }

  /** Copies the text without its markup: partners' sites would refuse it. */
  protected copy(code: HTMLElement): void {
    // `copy` returns false if the browser refuses, and then no success message may appear.
    if (!this.clipboard.copy(code.textContent.trim())) return;
    this.alerts.success('ZELBO.partner.partner_detail.offer.promo_copied', {
      verticalPosition: 'top',
    });
  }
}
