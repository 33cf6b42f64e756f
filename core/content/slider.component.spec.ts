import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { AuthenticationService } from '../session/authentication.service';
import { LogoutSuccess } from '../session/logout.actions';
import { startSession } from '../session/session.testing';
import { SettingsService } from '../programme/settings.service';
import { GetCurrentSurveySuccess } from '../surveys/survey.actions';
import { DefaultSliderComponent } from './slider.component';
import type { SliderPicture } from '../programme/program-definition.model';
import { readSlides } from './slides';

const picture = (link?: string, more: Partial<SliderPicture> = {}): SliderPicture => ({
  state: 1,
  title: 'A',
  pics: 'a.svg',
  link,
  ...more,
});

/** Gives the tests access to protected members. */
@Component({
  selector: 'app-slider',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class SliderComponent extends DefaultSliderComponent {
  readonly shown = () => this.sliders().map((slide) => [slide.pics, this.addressOf(slide)]);
}

describe('readSlides', () => {
  it.each([
    ['/x?tab=2&tab=3&x=a+b', { link: '/x', linkQueryParams: { tab: '3', x: 'a b' } }],
    ['https://x.test/?a=1', { link: 'https://x.test/?a=1', external: true }],
    ['/x', { link: '/x' }],
    ['', { link: '', external: false }],
  ])('reads the link "%s"', (link, read) => {
    expect(readSlides([picture(link)])).toEqual([expect.objectContaining(read)]);
  });
});

describe('DefaultSliderComponent', () => {
  it('shows the survey first, and links for members only', async () => {
    const { store } = startSession([]);
    const pics = [
      picture('/a?b=c+d'),
      picture('/hidden', { state: 0 }),
      picture('/all', { access: 'offline', pics: 'b.svg' }),
    ];
    const { webSettings } = PROGRAM_DEFINITION_MOCK;
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: {
        ...PROGRAM_DEFINITION_MOCK,
        webSettings: { ...webSettings, slider: { pics } },
      },
    });
    const slider = TestBed.createComponent(SliderComponent).componentInstance;
    expect(slider.shown()).toEqual([
      ['a.svg', null],
      ['b.svg', '/all'],
    ]);

    TestBed.inject(AuthenticationService).authenticated$.next(true);
    const survey = { title: 'Your opinion', slider_banner: 'survey.svg' };
    store.dispatch(GetCurrentSurveySuccess({ survey, immediate: false }));
    expect(slider.shown()).toEqual([
      ['survey.svg', null],
      ['a.svg', '/a?b=c+d'],
      ['b.svg', '/all'],
    ]);

    store.dispatch(LogoutSuccess());
    expect(slider.shown()).toHaveLength(2);
  });
});
