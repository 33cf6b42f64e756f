/*
 * Tests the home of signed-in members through a subclass that exposes its protected members.
 * `open` stores the web settings before it creates the component; the tests then dispatch surveys
 * to the store or call a method, and read the result. They cover the choice and order of slides,
 * the days of the covering, and the position that is kept for the map.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import type { WebSettings } from '../programme/program-definition.model';
import { SettingsService } from '../programme/settings.service';
import { settle, startSession } from '../session/session.testing';
import { GetCurrentSurveySuccess } from '../surveys/survey.actions';
import { DefaultHomeConnectedComponent } from './home-connected.component';

/** A client's home, which may use every member of the platform's. */
@Component({ selector: 'app-home', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class HomeComponent extends DefaultHomeConnectedComponent {
  /**
   * Reads the signal at each call, so a test sees the slides as they are after its latest
   * dispatch.
   */
  readonly pictures = () => this.sliders().map(({ pics }) => pics);
  readonly isCovered = () => this.hasCovering();
  readonly search = (lat: number, lng: number) => this.changeMapCoordinates({ lat, lng });
}

/**
 * The cast lets a test pass the state as text, such as '1', although the model declares a number.
 */
const slide = (pics: string, state: unknown = 1) => ({ pics, state: state as number });

describe('the member home', () => {
  function open(more: Partial<WebSettings>) {
    const session = startSession([]);
    // `webSettings` is taken out and merged one level deep: a setting in `more` replaces the
    // sample's whole value, and the shared sample stays unchanged.
    const { webSettings, ...definition } = PROGRAM_DEFINITION_MOCK;
    TestBed.inject(SettingsService).setSetting({
      ...PROGRAM_SETTING_MOCK,
      definition: { ...definition, webSettings: { ...webSettings, ...more } },
    });
    return { ...session, home: TestBed.createComponent(HomeComponent).componentInstance };
  }
  const survey = { title: 'Your opinion', slider_banner: 'survey.svg' };

  it('puts the survey behind the programme’s slides', () => {
    // Of the three states, '1' converts to 1 and passes, while 2 and '0' are dropped. That leaves
    // slide 'a' for the survey to follow.
    const { home, store } = open({
      slider: { pics: [slide('a', '1'), slide('b', 2), slide('c', '0')] },
    });
    expect(home.pictures()).toEqual(['a']);
    store.dispatch(GetCurrentSurveySuccess({ survey, immediate: false }));
    expect(home.pictures()).toEqual(['a', 'survey.svg']);
    // A survey with an empty banner has no picture to show, so its slide disappears again.
    store.dispatch(
      GetCurrentSurveySuccess({ survey: { ...survey, slider_banner: '' }, immediate: false }),
    );
    expect(home.pictures()).toEqual(['a']);
  });

  it('shows no survey alone', () => {
    const { home, store } = open({});
    // The survey has a picture here, so the empty result comes from the lack of other slides.
    store.dispatch(GetCurrentSurveySuccess({ survey, immediate: false }));
    expect(home.pictures()).toEqual([]);
  });

  it.each([
    [-1, 1, true, true],
    [-1, 1, false, false],
    [-2, -1, true, false],
    [1, 2, true, false],
  ])('is covered from day %i to %i, if enabled (%s): %s', (from, to, isEnabled, isCovered) => {
    // One day has 86,400,000 milliseconds, so an offset of -1 gives the same time yesterday and 2
    // gives the day after tomorrow.
    const day = (offset: number) => new Date(Date.now() + offset * 86_400_000).toISOString();
    const planning = { from: day(from), to: day(to) };
    const { home } = open({ covering: { loggedIn: { isEnabled, planning } } });
    expect(home.isCovered()).toBe(isCovered);
  });

  it('keeps the address for the map of partners, then leads there', async () => {
    const { home, storage } = open({});
    // The check sits inside the mock because it must run at the moment of navigation. A check
    // after the search would also pass if the position were stored too late.
    const opened = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockImplementation(() => {
      expect(storage.items.get('storeLocatorMapParams')).toMatchObject({
        zoom: 15,
        center: { lat: 50.5, lng: 4.9 },
      });
      return Promise.resolve(true);
    });
    await home.search(50.5, 4.9);
    await settle();
    expect(opened).toHaveBeenCalledExactlyOnceWith('/store-locator');
  });
});
