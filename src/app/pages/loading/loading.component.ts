/*
 * Shows a loader with a translated title and text, while the behaviour comes from the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefaultLoadingComponent } from '@core/session/links/loading.component';
import { LoaderComponent } from '../../shared/loader/loader.component';

/**
 * The status role lets screen readers announce the words without moving the focus, so keep it on
 * their wrapper.
 */
@Component({
  selector: 'app-loading',
  imports: [LoaderComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <app-loader isLocalized />
    <div class="words" role="status">
      <h1>{{ 'ZELBO.loading.title' | translate }}</h1>
      <p>{{ 'ZELBO.loading.text' | translate }}</p>
    </div>
  `,
  styleUrl: './loading.component.scss',
})
export class LoadingComponent extends DefaultLoadingComponent {}
