/*
 * Tests the social feed, the video access and the banner against programme settings published
 * during the test. Small subclasses expose the protected members, `startSession` supplies the
 * network and the store, and `publish` puts a changed definition into SettingsService. The
 * components are then read or triggered directly, as their templates are empty.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModulesService } from '../programme/modules.service';
import { TemplateService } from '../screens/template.service';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { startSession } from '../session/session.testing';
import { ResponsiveService } from '../device/responsive.service';
import type { ProgramDefinition } from '../programme/program-definition.model';
import { SettingsService } from '../programme/settings.service';
import { LoginCheckFailure } from '../session/login.actions';
import { DefaultBannerComponent } from './banner.component';
import { DefaultInstagramListComponent } from './instagram-list.component';
import { DefaultVideoAccessComponent } from './video-access.component';

// Subclasses give the tests access to protected members.

@Component({ selector: 'app-feed', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class FeedComponent extends DefaultInstagramListComponent {
  /**
   * Reads both signals together, so one assertion covers whether the feed shows and what it shows.
   */
  readonly state = () => [this.shouldShow(), this.timelineMedias()];
}

@Component({ selector: 'app-video', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class VideoComponent extends DefaultVideoAccessComponent {
  readonly press = () => this.accessToVideo();
}

@Component({
  selector: 'app-banner',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class BannerComponent extends DefaultBannerComponent {
  readonly state = () => [this.isMobile(), this.programImages().map(({ path }) => path)];
}

/**
 * The merge is shallow: a nested object such as `webSettings` replaces the mock's whole one, so a
 * caller has to spread the mock's values into it.
 */
function publish(definition: Partial<ProgramDefinition>) {
  TestBed.inject(SettingsService).setSetting({
    ...PROGRAM_SETTING_MOCK,
    definition: { ...PROGRAM_DEFINITION_MOCK, ...definition },
  });
}

describe('Social feed', () => {
  it('cancels the request of an earlier programme setting', () => {
    const { network, store } = startSession([]);
    store.dispatch(LoginCheckFailure());
    const feed = TestBed.createComponent(FeedComponent).componentInstance;
    // No setting has been published yet, so there is neither a value nor a request.
    expect(feed.state()).toEqual([undefined, []]);

    publish({ instagram: 'club' });
    const abandoned = network.expectOne(({ url }) => url.endsWith('/program/instagram/feed'));
    // Published while the first request is open, which has to be cancelled, or its late answer
    // could overwrite the newer feed.
    publish({ instagram: 'club2' });
    expect(abandoned.cancelled).toBe(true);
    // Finds a single request, since the abandoned one was already taken out by the first
    // `expectOne`.
    network.expectOne(({ url }) => url.endsWith('/program/instagram/feed')).flush([{ id: 1 }]);
    expect(feed.state()).toEqual(['club2', [{ id: 1 }]]);

    // Clearing the setting must also clear the media already loaded.
    publish({ instagram: null });
    expect(feed.state()).toEqual([null, []]);
  });
});

describe('Video', () => {
  // The modal is opened in both rows; with the module switched off, only its `data` is undefined.
  it.each([
    [true, 'https://player.vimeo.com/video/1'],
    [false, undefined],
  ])('opens when the programme has it switched on (%s)', (is_enabled, data) => {
    const openModal = vi.fn();
    // Comes before `startSession`, because TestBed takes no more providers once it has created its
    // injector.
    TestBed.configureTestingModule({
      providers: [{ provide: TemplateService, useValue: { openModal } }],
    });
    startSession([]);
    const value = { url: 'https://player.vimeo.com/video/1' };
    publish({ modules: { video: { is_enabled, value } } });
    // Follows `publish`, so the video module is part of the setting when the modules are
    // initialised.
    TestBed.inject(ModulesService).initModules();
    TestBed.createComponent(VideoComponent).componentInstance.press();
    expect(openModal).toHaveBeenCalledWith('videoModal', { data, panelClass: 'video_modal' });
  });
});

describe('Banner', () => {
  it('shows the images of its type, and keeps them for a type without images', async () => {
    // A fixed size of `xs` makes `isMobile` true in each of the results below.
    TestBed.configureTestingModule({
      providers: [{ provide: ResponsiveService, useValue: { size: () => 'xs' } }],
    });
    startSession([]);
    publish({
      webSettings: {
        ...PROGRAM_DEFINITION_MOCK.webSettings,
        images: { sport: [{ path: 'a.jpg' }, { path: 'b.jpg' }] },
      },
    });
    const fixture = TestBed.createComponent(BannerComponent);
    const state = async (type: string) => {
      fixture.componentRef.setInput('type', type);
      // The new type reaches the images through an observable, so the state is read only after the
      // fixture has settled.
      await fixture.whenStable();
      return fixture.componentInstance.state();
    };
    // The order matters: `none` gives an empty list before `sport` and the two images of `sport`
    // after it.
    expect(await state('none')).toEqual([true, []]);
    expect(await state('sport')).toEqual([true, ['a.jpg', 'b.jpg']]);
    expect(await state('none')).toEqual([true, ['a.jpg', 'b.jpg']]);
  });
});
