/*
 * Draws the access part of one partner offer, adding presentation to the state and actions
 * inherited from DefaultPartnerOfferAccessComponent. The computed values derive ids and button
 * classes from the inherited `offer` and the `isMain` input, and the constructor ties keyboard
 * focus to the inherited `isLocked` signal. The host has tabindex -1, so scripts can focus it
 * although the Tab key skips it.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { PageLinkDirective } from '@core/screens/links/page-link.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkDirective } from '@core/screens/links/link.directive';
import { TrackingDirective } from '@core/consent/tracking.directive';
import { TextDirective } from '@core/editors/text.directive';
import { DefaultPartnerOfferAccessComponent } from '@core/partners/offers/partner-offer-access.component';
import { focusAfterRemoval } from '@core/screens/focus-after-removal';
import { IconComponent } from '@core/screens/icon.component';
import { TakesFocusDirective } from '@core/screens/takes-focus.directive';
import { IfModulesEnabledDirective } from '@core/screens/view-rules/module-rules';
import { AttestationDownloadComponent } from '../attestation/attestation-download.component';
import { RewardPointOfferBurnButtonComponent } from '../points/reward-point-offer-burn-button.component';

@Component({
  selector: 'app-partner-offer-access',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AttestationDownloadComponent,
    IconComponent,
    IfModulesEnabledDirective,
    LinkDirective,
    NgTemplateOutlet,
    RewardPointOfferBurnButtonComponent,
    PageLinkDirective,
    TakesFocusDirective,
    TextDirective,
    TrackingDirective,
    TranslatePipe,
  ],
  host: { tabindex: '-1' },
  templateUrl: './partner-offer-access.component.html',
  styleUrl: './partner-offer-access.component.scss',
})
export class PartnerOfferAccessComponent extends DefaultPartnerOfferAccessComponent {
  /** The first offer has the accent colour. */
  readonly isMain = input(false);

  /** Adds the text of the offer to the accessible name: many offers have a "show my code". */
  protected readonly nameIds = computed(() => `use-${this.offer().id} offer-${this.offer().id}`);

  /** Exhaustiveness check: the view does not compile if a `way` has no case. */
  protected readonly withoutView = (way: never): string => way;

  /**
   * With `isMain` true this gives "btn btn-block btn-accent", otherwise "btn btn-block
   * btn-primary".
   */
  protected readonly look = computed(
    () => `btn btn-block ${this.isMain() ? 'btn-accent' : 'btn-primary'}`,
  );

  constructor() {
    // `super()` has to run first: the callbacks below read `isLocked` from the base class through
    // `this`.
    super();
    // The pressed button disappears with the lock.
    const { nativeElement: element } = inject<ElementRef<HTMLElement>>(ElementRef);
    // The lock is passed as a number, 1 while locked and 0 once open, so unlocking reads as a drop
    // from 1 to 0. The focus target is the host itself, which outlasts the button; without its
    // tabindex it could not take focus.
    focusAfterRemoval(
      () => Number(this.isLocked()),
      () => element,
    );
  }
}
