/*
 * Checks the title and meta tags that `PageMetaService` leaves in the real document. `write`
 * resets the head, requests the update before the programme's setting is there, then supplies it
 * and returns the head at both moments. The tests share one document, so each depends on that
 * reset.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { PROGRAM_DEFINITION_MOCK, PROGRAM_SETTING_MOCK } from '../samples/program.samples';
import { ENVIRONMENT } from '../programme/environment';
import type { ProgramDefinition } from '../programme/program-definition.model';
import { SettingsService } from '../programme/settings.service';
import { PageMetaService } from './page-meta.guard';

/**
 * These two keys select the programme's SEO texts. Any other key goes to the translation service.
 */
const meta = {
  override: true,
  title: 'ZELBO.meta.title',
  description: 'ZELBO.meta.description',
};
const seo = { title: 'Deals', generic_title: 'Club', description: 'All deals' };

function head() {
  const content = (tag: string) => document.querySelector(`meta[${tag}]`)?.getAttribute('content');
  return {
    title: document.title,
    ogTitle: content('property="og:title"'),
    description: content('name="description"'),
    url: content('property="og:url"'),
  };
}

function write(url: string, texts: ProgramDefinition['seo'], own = meta) {
  // The reset has to precede the injection of the service, which reads the title and the
  // description once, on creation, as its defaults. Here the default title is `Site` and there is
  // no default description.
  document.title = 'Site';
  document.querySelectorAll('meta').forEach((tag) => tag.remove());
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: ENVIRONMENT, useValue: {} }],
  });
  TestBed.inject(PageMetaService).update(url, own);
  // The definition may arrive after the page.
  const before = head();
  TestBed.inject(SettingsService).setSetting({
    ...PROGRAM_SETTING_MOCK,
    definition: { ...PROGRAM_DEFINITION_MOCK, seo: texts },
  });
  return { before, after: head() };
}

describe('head of the page', () => {
  // Each row gives the SEO texts, the route's texts, and the expected title and description. `Own`
  // has no translation, so the translation service returns the key itself.
  it.each([
    ['the programme’s title', seo, meta, 'Deals', 'All deals'],
    ['its general title', { ...seo, title: '' }, meta, 'Club', 'All deals'],
    ['the site’s name where it has none', { description: 'D' }, meta, 'Site', 'D'],
    [
      'a title of the page’s own',
      seo,
      { ...meta, override: false, title: 'Own' },
      'Own | Site',
      'All deals',
    ],
  ])('shows %s', (_, texts, own, title, description) => {
    const { before, after } = write('/fr', texts, own);
    // The update is already requested, but nothing may be written before the setting arrives.
    expect(before.title).toBe('Site');
    expect(after).toMatchObject({ title, ogTitle: title, description });
  });

  it('keeps the tags of index.html if the programme has no SEO settings', () => {
    const { before, after } = write('/fr', undefined);
    expect(after).toEqual(before);
  });

  it(`adds the page's heading to the document title, not to "og:title"`, () => {
    write('/fr/faq', seo);
    // The heading is set after the title here, and clearing it must bring back the title without
    // any trace of it.
    TestBed.inject(PageMetaService).setHeading('Questions');
    expect(head()).toMatchObject({ title: 'Questions | Deals', ogTitle: 'Deals' });
    TestBed.inject(PageMetaService).setHeading('');
    expect(head().title).toBe('Deals');
  });

  // The first rows are about slashes. The last one expects the token replaced by a placeholder,
  // while the rest of the path stays.
  it.each([
    ['/', '/'],
    ['', '/'],
    ['//fr//home/', '/fr/home'],
    ['/fr/autologin/secret/7', '/fr/autologin/:token/7'],
  ])('writes the URL %s as %s', (url, expected) => {
    expect(write(url, seo).after.url).toBe(expected);
  });
});
