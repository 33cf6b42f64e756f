/*
 * Holds a banner's inputs and picks its images from the programme's settings by `type`. Each
 * change of `type` looks the images up again, and `switchMap` drops a lookup still pending for the
 * previous type. Only arrays get through to the signal, so it starts empty and later holds the
 * last list found.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type TemplateRef,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { filter, map, switchMap } from 'rxjs';
import type { Category, PartnersList } from '../partners/category.model';
import { ResponsiveService } from '../device/responsive.service';
import { SettingsService } from '../programme/settings.service';

/** The banner of a category or a partners list. */
@Component({
  selector: 'core-banner',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '',
})
export class DefaultBannerComponent {
  private readonly settings = inject(SettingsService);

  readonly category = input<Category>();
  readonly partnersList = input<PartnersList>();
  readonly name = input<string>();
  readonly titleTmpl = input<TemplateRef<unknown>>();
  /** Key in the programme's `images` */
  readonly type = input<string>();

  /** A type without images keeps the previous ones. */
  protected readonly programImages = toSignal(
    toObservable(this.type).pipe(
      switchMap((type) =>
        this.settings
          .getSettingOnce()
          .pipe(map(({ definition }) => definition.webSettings.images?.[type ?? ''])),
      ),
      filter((images) => Array.isArray(images)),
    ),
    { initialValue: [] },
  );

  /**
   * A signal, so `isMobile` follows when the screen size changes; only `xs` counts as mobile.
   */
  private readonly size = inject(ResponsiveService).size;
  protected readonly isMobile = computed(() => this.size() === 'xs');
}
