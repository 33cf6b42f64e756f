/*
 * Checks which programme settings `LogoService` accepts and how it builds the address. Settings
 * are published one after another to a single open subscription, so the order of the calls is part
 * of the test.
 */
import { TestBed } from '@angular/core/testing';
import {
  PROGRAM_DEFINITION_MOCK,
  PROGRAM_ENVIRONMENT_MOCK,
  PROGRAM_SETTING_MOCK,
} from '../samples/program.samples';
import { ENVIRONMENT } from '../programme/environment';
import { SettingsService } from '../programme/settings.service';
import { LogoService, type LogoConfig } from './logo.service';

describe('LogoService', () => {
  it('emits the SVG logo of the first programme that has one', () => {
    TestBed.configureTestingModule({
      providers: [{ provide: ENVIRONMENT, useValue: PROGRAM_ENVIRONMENT_MOCK }],
    });
    const publish = (id: number, pics: string) =>
      TestBed.inject(SettingsService).setSetting({
        ...PROGRAM_SETTING_MOCK,
        definition: {
          ...PROGRAM_DEFINITION_MOCK,
          id,
          webSettings: { ...PROGRAM_DEFINITION_MOCK.webSettings, header: { pics } },
        },
      });
    const logos: LogoConfig[] = [];
    TestBed.inject(LogoService)
      .getLogo()
      .subscribe((logo) => logos.push(logo));

    // Id 0 and the empty picture are both falsy and get filtered out. The third call passes: only
    // the first `.png` is replaced, so `logo.png.png` becomes `logo.svg.png`. Programme 8 comes
    // after `take(1)` and is ignored.
    publish(0, 'logo.png');
    publish(7, '');
    publish(7, 'logo.png.png');
    publish(8, 'other.svg');
    expect(logos).toEqual([
      { src: 'http://assets.test/medias/programs/files/7/logo.svg.png', alt: 'Sample programme' },
    ]);
  });
});
