/*
 * Renders the inherited slider content through a template of its own, with a carousel, links and
 * tracking at hand.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DefaultSliderComponent } from '@core/content/slider.component';
import { TrackingDirective } from '@core/consent/tracking.directive';
import { LinkDirective } from '@core/screens/links/link.directive';
import { CarouselComponent } from '../carousel/carousel.component';

/**
 * Only the look is set here; the class adds no members, so the template's data comes from the
 * base.
 */
@Component({
  selector: 'app-slider',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CarouselComponent, LinkDirective, NgTemplateOutlet, TrackingDirective],
  templateUrl: './slider.component.html',
  styleUrl: './slider.component.scss',
})
export class SliderComponent extends DefaultSliderComponent {}
